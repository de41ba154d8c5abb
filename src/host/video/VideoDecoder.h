#pragma once
#include <future>
#include <memory>
#include <string>
#include <vector>

#include "host/core/Duration.h"
#include "host/looks/Texture.h"

struct mpv_event_property;
struct mpv_handle;
struct mpv_render_context;

namespace Host {

// One open video: libmpv reads and decodes it on threads of its own, plays its sound, and draws into a
// texture when it is polled. It begins standing still at its first frame.
class VideoDecoder {
 public:
  // What it knew at the last poll.
  struct Status {
    bool IsOpen = false;     // its length is known, and a frame has been drawn
    bool IsSettled = false;  // neither opening nor seeking
    bool IsStarved = false;  // it waits for the network
    bool IsAtEnd = false;    // of what can be read
    Duration Position{}, Length{};
    std::string Failure;
  };

  // libmpv with nothing open.
  struct Player {
    std::shared_ptr<mpv_handle> Handle;
    std::shared_ptr<mpv_render_context> Renderer;  // goes before the other
  };
  static std::future<Player> MakePlayer();  // on another thread: it takes as long as a frame or two

  VideoDecoder(Player player, const std::string& address, Shared<Texture> picture);

  const Status& Poll();
  const Status& AwaitSettling();  // holds the program up; the limit for a silent server ends it
  const Status& AwaitEnd();       // the same, after it was sent there
  void Seek(Duration time);
  void SetSpeed(double speed);  // by its own clock; 0 stands still

 private:
  void Send(const std::vector<std::string>& command);
  void TakeEvents(Duration wait);
  void NoteChange(const mpv_event_property& property);
  void AskWhereItIs();
  void Settle();
  double Number(const char* property) const;
  void Render(bool isShown);

  Shared<Texture> _picture;
  Player _player;
  PixelSize _size{0};
  double _speed = 0;
  Status _status;
};

}  // namespace Host
