#pragma once
#include "legacy/framework/ioc/Contracts.h"

// The clients, in the groups in which a context binds them. All need the JSON and log services; the reading
// activity service comes last, with the `ActivityServicesBootstrap`.
namespace Ombrel::Keldra::Reading {

void BindWebServices(IContainer& container);      // IWebService, IApiService and their helpers
void BindAssetServices(IContainer& container);    // ICDNService, its request factory, downloads and caches
void BindSessionServices(IContainer& container);  // ISessionService, ISubAccountService, the token cache

}  // namespace Ombrel::Keldra::Reading
