#include "host/assets/BundleCache.h"

#include <algorithm>

#include "host/core/Text.h"
#include "host/frame/Application.h"
#include "host/storage/Entropy.h"
#include "host/web/Address.h"

namespace Host {

namespace fs = std::filesystem;

// Whatever a name holds, it is one step of a path.
static Files::Path FolderName(std::string_view name) { return Files::Confined(Address::Escape(name)); }

static constexpr std::uint64_t SizeOfAnActivity = 64 << 20;
static constexpr auto LongestUnpacking = 1h;
static constexpr auto DraftPrefix = ".draft-";

static Shared<WebRequest> RequestFor(const Bundle& bundle) {
  auto address = Address::TryParse(bundle.Address);
  if (!address || !address->IsWeb()) return nullptr;
  auto request = WebRequest::Get(bundle.Address);
  if (bundle.Size) request->SetSizeLimit(bundle.Size);
  return request;
}

static Files::Path Home() { return The<Application>().CacheFolder / "bundles"; }

Files::Path BundleCache::FolderOf(const Bundle& bundle) const {
  return Home() / FolderName(bundle.Name) / FolderName(Format("{0:08x}-{1}", bundle.Crc, bundle.Version));
}

bool BundleCache::Holds(const Files::Path& file) const { return file.native().starts_with((Home() / "").native()); }

bool BundleCache::HasRoom() const {
  try {
    Files::Draft(Home() / "room").Append("?");
    return fs::space(Home()).available >= SizeOfAnActivity;
  } catch (const std::exception&) {
    return false;
  }
}

bool BundleCache::Has(const Bundle& bundle) {
  auto folder = FolderOf(bundle);
  auto isUnchanged = [](auto& known) {
    std::error_code isGone;
    return fs::last_write_time(known.first, isGone) == known.second && !isGone;
  };
  if (auto known = _whole.find(folder); known != _whole.end() && std::ranges::all_of(known->second, isUnchanged))
    return true;
  auto folders = FoldersIn(folder);
  if (!Bundle::IsUnpackedIn(folder)) return false;
  _whole[folder] = std::move(folders);
  return true;
}

BundleCache::Folders BundleCache::FoldersIn(const Files::Path& folder) {
  std::error_code isGone;
  Folders times{{folder, fs::last_write_time(folder, isGone)}};
  for (fs::recursive_directory_iterator each(folder, isGone), end; each != end; each.increment(isGone))
    if (each->is_directory(isGone)) times[each->path()] = each->last_write_time(isGone);
  return times;
}

Task<> BundleCache::Fetch(Bundle bundle) {
  if (Has(bundle)) co_return;
  auto [place, isFirst] = _downloads.try_emplace(FolderOf(bundle));
  auto end = place->second.End;
  if (isFirst) {
    place->second.Request = RequestFor(bundle);
    Error error = co_await Store(bundle, place->second.Request).Outcome();
    _downloads.erase(place);
    if (error)
      end.Fail(IOException(Format("The bundle {0} can't be fetched: {1}", bundle.Address, error.Message()), error));
    else
      end.Complete();
  }
  co_await end.Task();
}

Task<> BundleCache::Store(Bundle bundle, Shared<WebRequest> request) {
  if (request) {
    co_await request->Fetch();
    Store(bundle, request->Body());
  } else {
    Store(bundle, Files::Read(Address::FileAt(bundle.Address)));
  }
}

// Another copy of the app may store the same bundle in the same moment. Each unpacks it in a folder of its own, and the
// first one's stays, for its files may be in use already.
void BundleCache::Store(const Bundle& bundle, std::string_view bytes) {
  if (bundle.Crc && Bundle::Checksum(bytes) != bundle.Crc) throw FormatException("its checksum is wrong");
  auto folder = FolderOf(bundle), draft = folder.parent_path() / (DraftPrefix + Entropy::HexDigits(8));
  std::error_code ignored;
  try {
    Bundle::Unpack(bytes, draft);
    std::error_code isTaken;
    fs::rename(draft, folder, isTaken);
    if (isTaken && !Bundle::IsUnpackedIn(folder)) {
      fs::remove_all(folder);
      fs::rename(draft, folder);
    }
  } catch (...) {
    fs::remove_all(draft, ignored);
    throw;
  }
  fs::remove_all(draft, ignored);
  _whole[folder] = FoldersIn(folder);
}

float BundleCache::Progress(const Bundle& bundle) {
  auto download = _downloads.find(FolderOf(bundle));
  if (download == _downloads.end()) return Has(bundle) ? 1 : 0;
  return download->second.Request->Progress();
}

void BundleCache::Abort(const Bundle& bundle) {
  if (auto download = _downloads.find(FolderOf(bundle)); download != _downloads.end())
    download->second.Request->Abort();
}

// By another copy of the app. What one has left that was killed meanwhile is older.
static bool IsBeingUnpacked(const Files::Path& folder) {
  std::error_code isGone;
  auto time = fs::last_write_time(folder, isGone);
  return folder.filename().native().starts_with(DraftPrefix) && !isGone &&
         fs::file_time_type::clock::now() - time < LongestUnpacking;
}

void BundleCache::ClearOtherVersions(const Bundle& bundle) {
  auto kept = FolderOf(bundle);
  std::error_code ignored;
  for (auto& version : std::vector<Files::Path>(fs::directory_iterator(kept.parent_path(), ignored), {})) {
    if (version == kept || IsBeingUnpacked(version)) continue;
    _whole.erase(version);
    fs::remove_all(version, ignored);
  }
}

}  // namespace Host
