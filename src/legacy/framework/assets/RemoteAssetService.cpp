#include "legacy/framework/assets/RemoteAssetService.h"

#include <functional>

#include "host/tasks/Routines.h"

using namespace Host;

namespace Ombrel::AssetServices::V1::Core {

using namespace Exceptions;
using WebServices::V1::Core::HttpMethod;

static constexpr int NotFound = 404;

// Sends the download and reports its progress. At its end `settle` resolves the promise, or throws its error.
static Routine Follow(IPromise<> promise, Shared<WebRequest> download, std::function<void()> settle) {
  auto isPending = [promise] { return promise->State() == PromiseState::Pending; };
  try {
    download->Send();
    while (!download->IsDone()) {
      co_yield 0s;
      if (isPending()) promise->SetProgress(download->Progress());
    }
    if (isPending()) settle();
  } catch (...) {
    download->Abort();
    if (!isPending()) throw;  // the error came from one of the caller's handlers
    promise->Fail(Error::Current());
  }
}

static void Start(IPromise<> promise, Shared<WebRequest> download, std::function<void()> settle) {
  auto routine = The<Routines>().Run(Follow(promise, download, std::move(settle)));
  promise->CancelRequested.Add([routine, download](IPromise<> cancelled, auto) {
    The<Routines>().Kill(routine);
    download->Abort();
    cancelled->Fail(PromiseCanceledException());
  });
}

RemoteAssetService::RemoteAssetService(Injected<IWebService> webService, Injected<IWebRequestFactory> webRequestFactory,
                                       Injected<ILogService> logService)
    : _webService(std::move(webService)),
      _webRequestFactory(std::move(webRequestFactory)),
      _logService(std::move(logService)) {}

IPromise<std::string> RemoteAssetService::RequestText(const RemoteAssetRequest& request) {
  return RequestBody(request.Uri, "Could not find text at {0}", &IWebResponse::GetText);
}

IPromise<std::string> RemoteAssetService::RequestBytes(const RemoteAssetRequest& request) {
  return RequestBody(request.Uri, "Could not find data at {0}", &IWebResponse::GetBytes);
}

IPromise<std::string> RemoteAssetService::RequestBody(const Address& uri, std::string missingFormat,
                                                      std::string (IWebResponse::*body)() const) {
  auto result = Make<Promise<std::string>>();
  Ask(uri, HttpMethod::Get, result)
      ->Then([=, self = Shared(this)](const Shared<IWebResponse>& response) {
        if (response->Success()) return result->Resolve(((*response).*body)());
        int status = response->StatusCode();
        if (status == NotFound) return result->Fail(self->Missing(uri, Format(missingFormat, uri.Unescaped())));
        result->Fail(self->Failed(uri, Format("Web request to {0} returned status code {1}", uri.Unescaped(), status)));
      })
      ->Catch([=, log = _logService](const Error& error) {
        if (!error.Is<PromiseCanceledException>())
          log->Fatal(Format("Fetching asset failed at {0}", uri.Unescaped()), error);
        result->Fail(error);
      });
  return result;
}

IPromise<int> RemoteAssetService::RequestFileSize(const RemoteAssetRequest& request) {
  auto result = Make<Promise<int>>();
  Ask(request.Uri, HttpMethod::Head, result)
      ->Then([result](const Shared<IWebResponse>& response) {
        auto length = response->GetFirstHeaderValue("Content-Length").value_or("0");
        if (auto size = ParseNumber<int>(length)) return result->Resolve(*size);
        result->Fail(FormatException(Format("\"{0}\" is no file size", length)));
      })
      ->Catch([result](const Error& error) { result->Fail(error); });
  return result;
}

// A cancel request on `result` goes on to the web service.
RemoteAssetService::Answer RemoteAssetService::Ask(const Address& uri, HttpMethod method, const IPromise<>& result) {
  auto answer = _webService->Request(_webRequestFactory->Create(uri, method));
  result->CancelRequested.Add([asked = Ref<Promise<>>(answer)](auto, auto) {
    if (asked) asked->RequestCancel();
  });
  return answer;
}

template <class T>
IPromise<T> RemoteAssetService::ReadFile(const Address& uri,
                                         T (RemoteAssetService::*decode)(const std::string&, const Address&) const) {
  auto file = Address::FileAt(uri.Escaped());
  if (!Files::Exists(file)) return Promise<T>::Failed(Missing(uri, Format("Could not find data at {0}", file)));
  try {
    return Promise<T>::Resolved((this->*decode)(Files::Read(file), uri));
  } catch (const Exception&) {
    return Promise<T>::Failed(Error::Current());
  }
}

IPromise<Shared<Texture>> RemoteAssetService::RequestTexture(const RemoteAssetRequest& request) {
  if (request.IsLocalFile) return ReadFile(request.Uri, &RemoteAssetService::TextureOf);
  auto result = Make<Promise<Shared<Texture>>>();
  auto download = WebRequest::Get(request.Uri.Escaped());
  Start(result, download, [=, self = Shared(this)] {
    if (!download->Succeeded()) throw AssetRequestFailedException(download->ErrorText());
    result->Resolve(self->TextureOf(download->Body(), request.Uri));
  });
  return result;
}

IPromise<Shared<AudioClip>> RemoteAssetService::RequestAudioClip(const RemoteAssetRequest& request) {
  if (request.IsLocalFile) return ReadFile(request.Uri, &RemoteAssetService::AudioClipOf);
  auto result = Make<Promise<Shared<AudioClip>>>();
  auto download = WebRequest::Get(request.Uri.Escaped());
  Start(result, download, [=, self = Shared(this)] {
    self->ThrowIfFailed(*download, request.Uri);
    result->Resolve(self->AudioClipOf(download->Body(), request.Uri));
  });
  return result;
}

IPromise<> RemoteAssetService::CacheBytes(const RemoteAssetRequest& request, const std::string& cacheFilePath,
                                          WebRequest::Receiver customHandler) {
  try {
    Files::MakeFolder(Files::Path(cacheFilePath).parent_path());
  } catch (const IOException&) {
    return Promise<>::Failed(Error::Current());
  }
  auto result = Make<Promise<>>();
  auto download = WebRequest::Get(request.Uri.Escaped());
  customHandler ? download->StreamTo(std::move(customHandler)) : download->SaveTo(cacheFilePath);
  Start(result, download, [=, self = Shared(this)] {
    self->ThrowIfFailed(*download, request.Uri);
    result->Resolve();
  });
  return result;
}

Shared<Texture> RemoteAssetService::TextureOf(const std::string& bytes, const Address& uri) const {
  try {
    return Make<Texture>(bytes);
  } catch (const FormatException&) {
    Unusable("Failed to create texture from: " + uri.Path() + ".").Throw();
  }
}

Shared<AudioClip> RemoteAssetService::AudioClipOf(const std::string& bytes, const Address& uri) const {
  try {
    return AudioClip::Decode(bytes, uri.Unescaped());
  } catch (const FormatException&) {
    Unusable(Format("Failed to create AudioClip from {0}. Is the format supported on this platform?", uri.Escaped()))
        .Throw();
  }
}

void RemoteAssetService::ThrowIfFailed(const WebRequest& download, const Address& uri) const {
  if (download.Succeeded()) return;
  auto shown = uri.Unescaped();
  if (download.Result() != WebResult::ProtocolError)
    Failed(uri, Format("Web request to {0} failed with error {1}", shown, download.ErrorText())).Throw();
  if (download.Status() == NotFound) Missing(uri, Format("Could not find audio at {0}", shown)).Throw();
  Failed(uri, Format("Web request to {0} returned status code {1} and error {2}", shown, download.Status(),
                     download.ErrorText()))
      .Throw();
}

Error RemoteAssetService::Missing(const Address& uri, const std::string& message) const {
  _logService->Warn(message);
  return MissingAssetException(uri, message);
}

Error RemoteAssetService::Failed(const Address& uri, const std::string& message) const {
  _logService->Fatal(message);
  return AssetRequestFailedException(uri, message);
}

Error RemoteAssetService::Unusable(const std::string& message) const {
  _logService->Fatal(message);
  return AssetProcessingException(message);
}

}  // namespace Ombrel::AssetServices::V1::Core
