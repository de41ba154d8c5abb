// Plays one journey, and tells its steps between the platform's lines.
#include <cstdlib>
#include <iostream>

#include "packer/AllTypes.h"
#include "tests/child/Child.h"

using namespace Host;
using namespace Journeys;

constexpr auto Usage = R"(lumora-journey [--pictures FOLDER] [--window] NAME
Plays tests/journeys/NAME.journey as fast as it can, and ends with 0 only if all went well.
  --pictures FOLDER  save the journey's pictures here
  --window           draw every frame in a window)";

static void Play(const std::vector<std::string>& words) {
  if (words.empty() || words.back().starts_with('-')) throw ArgumentException(Usage);
  PlaygroundOptions options{.Log = &std::cout};
  Files::Path pictures;
  for (std::size_t i = 0; i + 1 < words.size(); ++i) {
    if (words[i] == "--window")
      options.HasWindow = true;
    else if (words[i] == "--pictures" && i + 2 < words.size())
      pictures = words[++i];
    else
      throw ArgumentException(Usage);
  }

  RegisterAllTypes();
  Playground playground(options);
  Child child(playground);
  child.Diary = &std::cout;
  child.PictureFolder = pictures;
  child.Play(LoadScript(words.back()));
  playground.End();

  if (!playground.Errors.empty()) throw Exception("The app has logged: " + playground.Errors.front());
  std::cout << Format("All went well, in {0:.0f} s of the app's time.\n", playground.Time().count());
  if (!pictures.empty()) std::cout << "The pictures are in " << pictures.string() << ".\n";
}

int main(int argc, char** argv) {
  try {
    Play({argv + 1, argv + argc});
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return EXIT_FAILURE;
  }
}
