/*
 * Plays a scene in a game of its own, frame by frame in fixed steps, and pipes the pictures to one
 * ffmpeg process while the sound gathers in memory. A second process then joins the sound to the
 * silent film. All intermediate files stay in a folder beside the target, and the finished film is
 * moved into place last, so a file under the final name is a complete one.
 */
#include "film/Shooting.h"

#include <cmath>
#include <csignal>
#include <cstdio>
#include <span>

#include "host/assets/Resources.h"
#include "host/drawing/Easel.h"
#include "host/drawing/Stage.h"
#include "host/frame/Chance.h"
#include "host/frame/Game.h"
#include "host/scene/Scenes.h"
#include "host/sound/Sounds.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/window/Screen.h"
#include "preview/Scenery.h"

namespace Ombrel {
namespace {

using namespace Host;

constexpr int FramesASecond = 24;

// A key frame every two seconds keeps seeking quick; the index stands in front, so that a stream begins at once.
constexpr auto EncodePictures =
    "-f rawvideo -pix_fmt bgr0 -s {0}x{1} -r {2} -i - -vf scale=out_color_matrix=bt709,format=yuv420p "
    "-colorspace bt709 -c:v libx264 -preset veryfast -tune animation -crf 26 -g 48 -threads 2 {3}";
constexpr auto AddSound =
    "-i {0} -f f32le -ar {1} -ac 2 -i - -c:v copy -c:a aac -ac 1 -b:a 64k -movflags +faststart {2}";

// For the shell, a quote within the name ends the quoting, adds an escaped quote and starts again:
// it's becomes 'file:it'\''s'. The "file:" keeps ffmpeg from taking a name with a colon for a
// protocol.
std::string Quoted(const Files::Path& file) { return "'file:" + Replace(file.string(), "'", R"('\'')") + "'"; }

// A running ffmpeg, which reads what it is fed.
class Encoder {
 public:
  explicit Encoder(const std::string& arguments) {
    // Without this, writing to an ffmpeg that has ended would kill the whole process.
    std::signal(SIGPIPE, SIG_IGN);  // its early end is told by `Feed`
    _input.reset(popen(("ffmpeg -loglevel error -y " + arguments).c_str(), "w"));
    if (!_input) Fail();
  }

  template <class T>
  void Feed(const std::vector<T>& items) {
    // The stream is buffered, so a failure may show only at a later call or in `Finish`.
    if (std::fwrite(items.data(), sizeof(T), items.size(), _input.get()) != items.size()) Fail();
  }
  void Finish() {
    // Released first, or the destructor would close the pipe a second time. The result carries
    // ffmpeg's exit status.
    if (pclose(_input.release()) != 0) Fail();
  }

 private:
  [[noreturn]] static void Fail() { throw IOException("ffmpeg has failed"); }

  std::unique_ptr<std::FILE, decltype(&pclose)> _input{nullptr, pclose};
};

// Keeps the log's first complaint, for as long as it lives.
class Complaints {
 public:
  Complaints()
      : _writerBefore(Log::SetWriter([this](LogLevel level, const std::string& text) {
          if (level != LogLevel::Info && _first.empty()) _first = text;
        })) {}
  ~Complaints() { Log::SetWriter(_writerBefore); }

  void ThrowIfAny() const {
    if (!_first.empty()) throw InvalidOperationException(_first);
  }

 private:
  // Must stay declared before `_writerBefore`, whose initialiser installs the writer that fills
  // this text.
  std::string _first;
  Log::Writer _writerBefore;
};

Duration OpenScene(const Film& film, const Files::Path& workshop) {
  // A fixed seed, so that chance falls alike in each shoot.
  The<Chance>().Seed(1);
  The<Screen>().SetSize(film.Size);
  // Added in the order of the sources, since later contents lie on top; the number also keeps
  // their workshop folders apart.
  for (int layer = 0; auto& content : film.Sources) {
    auto name = std::to_string(layer++);
    The<Resources>().Add(SceneryOf(*Make<Catalogue>(name, content), workshop / name));
  }
  auto scene = The<Resources>().Load<SceneTemplate>(film.Scene);
  if (!scene) throw KeyNotFoundException(Format("There is no scene \"{0}\"", film.Scene));
  The<Scenes>().Open(*scene);

  Duration length{};
  for (auto& player : The<Scenes>().FindAll<TimelinePlayer>()) length = std::max(length, player->Length());
  if (length == 0s) throw InvalidOperationException(Format("The scene \"{0}\" has no timeline", film.Scene));
  return length;
}

}  // namespace

void Shoot(const Film& film, const Files::Path& file) {
  auto workshop = Files::Path(file).replace_extension(".parts"), silent = workshop / "silent.mp4";
  Files::MakeFolder(workshop);
  // Set up before the game, so that complaints from opening the scene count too; they are thrown
  // at the first frame.
  Complaints complaints;
  Game game;
  auto frames = std::lround(OpenScene(film, workshop).count() * FramesASecond);

  Encoder pictures(Format(EncodePictures, film.Size.x, film.Size.y, FramesASecond, Quoted(silent)));
  Easel easel(Redrawing::AtOnce);
  Mixdown mixdown;
  // A whole-number division: picture and sound keep in step only while the rate is a multiple of
  // 24.
  constexpr std::size_t samplesAFrame = Mixdown::Rate / FramesASecond;
  std::vector<StereoSample> samples(frames * samplesAFrame);
  for (int frame = 0; frame < frames; ++frame) {
    game.Step(Duration(1.0 / FramesASecond));
    easel.Show(The<Stage>().Compose());
    complaints.ThrowIfAny();
    pictures.Feed(easel.Picture().Pixels);
    mixdown.Follow(The<Sounds>().Orders());
    // Each frame fills its own stretch: frame 12 begins at sample 12 * `samplesAFrame`.
    mixdown.Render(std::span(samples).subspan(frame * samplesAFrame, samplesAFrame));
  }
  // The silent film must be complete before the second ffmpeg reads it.
  pictures.Finish();

  auto whole = workshop / "whole.mp4";
  Encoder sound(Format(AddSound, Quoted(silent), Mixdown::Rate, Quoted(whole)));
  sound.Feed(samples);
  sound.Finish();
  // Both paths lie under the same folder, so this is a plain rename and no copy.
  std::filesystem::rename(whole, file);
  std::filesystem::remove_all(workshop);
}

}  // namespace Ombrel
