#pragma once
#include <string>

#include "host/looks/Texture.h"
#include "host/sound/AudioClip.h"
#include "host/web/WebRequest.h"
#include "legacy/framework/assets/AssetExceptions.h"
#include "legacy/framework/assets/RemoteAssetRequest.h"
#include "legacy/framework/contracts/IWebService.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::AssetServices::V1 {
namespace Core {

// Downloads single files for the legacy side. Every promise settles: with one of the asset exceptions, with
// the web service's error or, after a cancel request, with a PromiseCanceledException.
class RemoteAssetService final : public Host::Object {
 public:
  using IWebService = WebServices::V1::Interfaces::IWebService;
  using IWebRequestFactory = WebServices::V1::Interfaces::IWebRequestFactory;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;

  RemoteAssetService(Host::Injected<IWebService> webService, Host::Injected<IWebRequestFactory> webRequestFactory,
                     Host::Injected<ILogService> logService);

  IPromise<std::string> RequestText(const RemoteAssetRequest& request);
  IPromise<std::string> RequestBytes(const RemoteAssetRequest& request);
  IPromise<int> RequestFileSize(const RemoteAssetRequest& request);  // what a HEAD request is told, or 0
  IPromise<Host::Shared<Host::Texture>> RequestTexture(const RemoteAssetRequest& request);
  IPromise<Host::Shared<Host::AudioClip>> RequestAudioClip(const RemoteAssetRequest& request);
  // The file is replaced only by a whole one. With a handler, that gets the bytes and no file is written.
  IPromise<> CacheBytes(const RemoteAssetRequest& request, const std::string& cacheFilePath,
                        Host::WebRequest::Receiver customHandler = nullptr);

 private:
  using IWebResponse = WebServices::V1::Interfaces::IWebResponse;
  using Answer = IPromise<Host::Shared<IWebResponse>>;

  Answer Ask(const Host::Address& uri, WebServices::V1::Core::HttpMethod method, const IPromise<>& result);
  IPromise<std::string> RequestBody(const Host::Address& uri, std::string missingFormat,
                                    std::string (IWebResponse::*body)() const);

  template <class T>
  IPromise<T> ReadFile(const Host::Address& uri,
                       T (RemoteAssetService::*decode)(const std::string&, const Host::Address&) const);
  Host::Shared<Host::Texture> TextureOf(const std::string& bytes, const Host::Address& uri) const;
  Host::Shared<Host::AudioClip> AudioClipOf(const std::string& bytes, const Host::Address& uri) const;
  void ThrowIfFailed(const Host::WebRequest& download, const Host::Address& uri) const;

  // These log the message and give the error for it.
  Host::Error Missing(const Host::Address& uri, const std::string& message) const;
  Host::Error Failed(const Host::Address& uri, const std::string& message) const;
  Host::Error Unusable(const std::string& message) const;

  Host::Injected<IWebService> _webService;
  Host::Injected<IWebRequestFactory> _webRequestFactory;
  Host::Injected<ILogService> _logService;
};

}  // namespace Core

namespace Interfaces {
using IRemoteAssetService = Core::RemoteAssetService;
}

}  // namespace Ombrel::AssetServices::V1
