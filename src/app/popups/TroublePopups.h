#pragma once

#include "app/popups/GenericPopupConfigData.h"
#include "host/Host.h"

// What a child is told when something does not work. Each has one button, and closing it does the same.
namespace Ombrel::Shell::TroublePopups {

Host::Shared<GenericPopupConfigData> ActivityFailed(Host::Callback<> goBack);
Host::Shared<GenericPopupConfigData> NoRoomForActivity(Host::Callback<> goBack);
Host::Shared<GenericPopupConfigData> NoActivities(Host::Callback<> tryAgain);

}  // namespace Ombrel::Shell::TroublePopups
