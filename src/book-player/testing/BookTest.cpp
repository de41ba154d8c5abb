/*
 * Opens a book in its scene and drives it as a child would. The constructor binds services, fills
 * in default settings and starts listening for end, cancel and analytics events. Pages, clips and
 * settings have to be in place before Open loads the scene. The actions then step the app until
 * the book is ready or has reacted, and turning a page relies on the collected analytics to know
 * that the new one has started.
 */
#include "book-player/testing/BookTest.h"

#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/events/Events.h"
#include "app/popups/IKeldraPopupService.h"
#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/ui/KeldraUIInstaller.h"
#include "app/ui/KeldraUIKeys.h"
#include "app/video-player/VideoPlayerServiceInstaller.h"
#include "backend/analytics/AnalyticsClient.h"
#include "content/ActivityContent.h"
#include "host/assets/Resources.h"
#include "host/pointers/Pointers.h"
#include "host/sound/Mixer.h"
#include "host/testing/TestVideo.h"

namespace Ombrel::Testing {

using namespace Host;
using namespace TemplatesBookPlayer;

BookTest::BookTest() {
  AddSharedContent({"book"});
  Shell::KeldraUIInstaller::InstallBindings(Services());
  Shell::KeldraPopupServiceInstaller::InstallBindings(Services());
  VideoPlayerService::VideoPlayerServiceInstaller::InstallBindings(Services());
  auto videoPlayers = Get<VideoPlayerService::VideoPlayerFactory>();
  Await(videoPlayers->Initialize(Shell::KeldraUIAddressableKeys::CanvasLoadingSpinner));
  Await(Get<Shell::IKeldraPopupService>()->Initialize());

  Settings = {{"activity_id", "BK7"}, {"ReadIterationCount", 1}};
  std::string video = Files::Read(Host::Testing::TestVideo());
  // One video file is read once and served at four addresses, each entered in the settings under
  // its key.
  for (std::string key : {"in", "out", "yes", "no"})
    Settings["video_urls_map"][key] = Server.Serve("/" + key + ".mp4", {.Body = video});

  Get<ApplicationEvents::ActivityEndEvent>()->Register([this] { ++Ends; });
  Get<ApplicationEvents::ActivityCancelEvent>()->Register([this] { ++Cancels; });
  // Each event is kept twice: its data by type, and a short line in order of arrival. A page start
  // with page number 2 reads "activity.page.start 2". A video's id is added only if no page number
  // has been appended, as the line must still equal "video.start".
  Get<Core::Analytics::Client::AnalyticsClient>()->Dispatcher()->OnEventLogRequest().Add([this](auto, auto args) {
    for (auto& event : args->Request.Events) {
      Json data = _reports[event.Type].emplace_back(Write(event.Data));
      std::string& line = _story.emplace_back(event.Type);
      if (data.contains("page_number")) line += " " + JsonText(data["page_number"]);
      if (line == "video.start") line += " " + data.value("video_id", "");
    }
  });
}

std::string BookTest::Line(const std::string& name, const std::string& clip, const std::string& text,
                           std::vector<double> starts, std::vector<std::string> stretchWords) {
  // The "@" is still a placeholder here. AddPage expands it, so the result has to go through that
  // method.
  Json typesetter = {{"type", "@Typesetter"},
                     {"_line", {{"clip", clip}, {"text", text}, {"starts", starts}}},
                     {"_stretchWords", stretchWords}};
  return JsonText({{"name", name}, {"template", "BookLine"}, {"components", Json::array({typesetter})}});
}

// Lets several objects stand where AddPage expects the inside of one children list.
std::string BookTest::Joined(std::vector<std::string> children) { return fmt::format("{}", fmt::join(children, ",")); }

void BookTest::AddClip(const std::string& key, Duration length) {
  AddContent(key + ".wav", Host::Testing::ToneFile(length));
}

void BookTest::AddPage(int id, const std::string& children) {
  // Only an "@" right after a quotation mark is replaced, so "@Typesetter" gets the full namespace
  // while an "@" in the middle of a text stays. A text that begins with "@" is changed as well.
  std::string text = R"({"template": "BookPage", "children": [)" + children + "]}";
  AddContent(Format("Page{0}.template.json", id), Replace(text, "\"@", "\"Ombrel.TemplatesBookPlayer."));
}

void BookTest::AddPages(const std::vector<std::string>& pages) {
  // Ids are positions in the list, and the links run past both ends: of three pages, the first has
  // -1 before it and the last has 3 after it. A second call starts at 0 again and overwrites.
  for (int id = 0; id < std::ssize(pages); ++id) {
    AddPage(id, pages[id]);
    Book["PagesData"][id] = {
        {"Id", id}, {"AddressableKey", Format("Page{0}", id)}, {"NextPageId", id + 1}, {"PreviousPageId", id - 1}};
  }
}

void BookTest::Open() {
  // The book and the settings are turned into text here, so later changes to either do not reach
  // the opened scene.
  AddContent("BK7_BookData.json", JsonText(Book));
  Get<Shell::IKeldraActivityAnalyticsService>()->InitActivityData("BK7", "", "tests");
  if (!LoadState("BookPlayer_Scene", JsonText(Settings))) throw Exception("The book's scene did not open");
}

void BookTest::Read(const std::vector<std::string>& pages) {
  AddPages(pages);
  Open();
  // Progress dereferences the current page, so the check for a page has to come first.
  StepUntil([&] { return CurrentPage() && Progress().HasSeen; });
}

bool BookTest::CanTap(const std::string& path) {
  std::string first = Split(path, '/').front();
  auto object = The<Scenes>().Find(first);
  // For "Popup/Yes" the search goes on below "Popup" with "Yes". For a bare name the minimum keeps
  // the start within the string, and the rest is empty.
  if (object) object = object->Find(path.substr(std::min(first.size() + 1, path.size())));
  if (!object || !object->IsActiveInHierarchy()) return false;
  if (auto button = object->Get<Button>(); button && !button->IsUsable()) return false;
  // Being active and usable is not enough: the first hit at the object's middle must be the object
  // or something inside it, so whatever covers it makes this false.
  auto hits = The<Pointers>().HitsAt(ScriptedFinger::Middle(object));
  return !hits.empty() && hits.front().Target->IsWithin(*object);
}

void BookTest::Tap(const std::string& path) {
  StepUntil([&] { return CanTap(path); });
  Child.Tap(Find(path));
}

void BookTest::Turn(const std::string& button) {
  // Reports of earlier pages stay in the list, so they are counted before the tap, and only a
  // further one ends the wait.
  std::size_t starts = Reports("activity.page.start").size();
  Tap(button);
  StepUntil([&] { return Reports("activity.page.start").size() > starts; });
}

void BookTest::Swipe(float pixels) { Child.Drag(Vector2(640, 500), Vector2(640 + pixels, 500)); }

void BookTest::Leave() {
  Tap("Back");
  StepFor(1s);
  Tap("PopupButton Yes");
}

Ref<CarouselNavigationController> BookTest::Carousel() { return The<Scenes>().Find<CarouselNavigationController>(); }

// Null while there is no carousel, so it can be polled while the scene is still opening.
Shared<Page> BookTest::CurrentPage() { return Carousel() ? Carousel()->CurrentCard().As<Page>() : nullptr; }

bool BookTest::IsMusicLow() {
  std::string snapshot = The<Resources>().Load<Mixer>("AudioService_AudioMixer")->Snapshot();
  return snapshot == "ActivityLowBG" || snapshot == "ActivityNoBG";
}

}  // namespace Ombrel::Testing
