#pragma once
#include "app/testing/ConnectedTest.h"
#include "book-player/carousel/CarouselNavigationController.h"
#include "book-player/page/Page.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/TestServer.h"

namespace Ombrel::Testing {

// Reads a book in the real scene, with the shared templates, popups and reports, but without the hub and the loader.
// A page is written as the children of a `BookPage`, where "@" stands for the book player's namespace in a type.
//
//   AddClip("hello", 2s);
//   Read({Line("Top", "hello", "Hi there", {0, 1}), Finish});
//   Turn();
class BookTest : public ConnectedTest {
 public:
  static constexpr auto Finish = R"({"name": "Finish", "template": "BookFinish"})";
  static std::string Line(const std::string& name, const std::string& clip, const std::string& text = "Word",
                          std::vector<double> starts = {0}, std::vector<std::string> stretchWords = {});
  static std::string Joined(std::vector<std::string> children);

  void AddClip(const std::string& key, Host::Duration length);
  void AddPage(int id, const std::string& children);     // as "Page0" and so on
  void AddPages(const std::vector<std::string>& pages);  // and lists them in `Book`
  void Open();                                           // with `Book` and `Settings`; only enters the scene
  void Read(const std::vector<std::string>& pages);      // all of that, until the first page runs

  // What the child does.
  void Tap(const std::string& path);                  // as soon as a finger can, and it answers
  void Turn(const std::string& button = "NextPage");  // until the new page runs
  void Swipe(float pixels);                           // to the left is negative
  void Leave();                                       // by the back button and its popup

  // What there is to see.
  bool CanTap(const std::string& path);
  float AlphaOf(const std::string& path) { return Find<Host::Graphic>(path)->Color().A; }
  Host::Ref<TemplatesBookPlayer::CarouselNavigationController> Carousel();
  Host::Shared<TemplatesBookPlayer::Page> CurrentPage();
  TemplatesBookPlayer::PageData& Progress() { return *CurrentPage()->Data(); }
  int PageId() { return Progress().Id(); }
  bool IsMusicLow();

  // What analytics has been told, in order: the type, and a page's number or a video's id.
  Lines TakeReports() { return std::exchange(_story, {}); }
  std::vector<Host::Json> Reports(const std::string& type) { return _reports[type]; }

  Host::Json Book = Host::Json::object(), Settings;
  Host::Testing::TestServer Server;  // has the videos "in", "out", "yes" and "no", of four seconds each
  Host::Testing::Finger Child{*this};
  Host::Testing::Ear Ear;
  int Ends = 0, Cancels = 0;

 protected:
  BookTest();

 private:
  Lines _story;
  std::map<std::string, std::vector<Host::Json>> _reports;
};

}  // namespace Ombrel::Testing
