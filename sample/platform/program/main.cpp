#include <csignal>
#include <iostream>

#include "sample/platform/AppSettings.h"
#include "sample/platform/Platform.h"
#include "sample/platform/Secrets.h"

namespace {

using namespace Sample;

constexpr const char* Usage = R"(Serves the sample platform on a free port until it is interrupted.

  --content FOLDER     serve these files on the content network (may be repeated)
  --accounts FILE      instead of sample/accounts.json
  --offer NAME         give the hub only this lesson, or this activity's (may be repeated)
  --memory FILE        keep sign-ins and progress here between runs
  --settings FOLDER    once serving, write settings with its addresses and the debug panel, for lumora --content FOLDER
  --kill-switch MODE   none, soft or hard
  --slow MILLISECONDS  delay every reply
  --refuse PATH        fail the requests whose path begins like this ("/" for all)
  --nonsense PATH      answer them with something that is not JSON

  --hash               alone: read a password from standard input and print its hash for the accounts file
  --list               alone: print the lessons in teaching order
  --find NAME          alone: print the activity of this name, or the one with this lesson
)";

struct CommandLine {
  Options Setup{.Log = &std::cout};
  std::string SettingsFolder;
  std::string KillSwitch = "none";
  std::vector<Mishap> Mishaps;
};

CommandLine Read(const std::vector<std::string>& words) {
  if (words.size() % 2 != 0) throw std::invalid_argument(Usage);
  CommandLine line;
  for (size_t i = 0; i < words.size(); i += 2) {
    const std::string& option = words[i];
    const std::string& value = words[i + 1];
    // clang-format off
    if (option == "--content") line.Setup.ContentFolders.emplace_back(value);
    else if (option == "--accounts") line.Setup.AccountsFile = value;
    else if (option == "--offer") line.Setup.Offered.push_back(value);
    else if (option == "--memory") line.Setup.MemoryFile = value;
    else if (option == "--settings") line.SettingsFolder = value;
    else if (option == "--kill-switch") line.KillSwitch = value;
    else if (option == "--slow") line.Mishaps.push_back(Mishap::Slow(std::chrono::milliseconds(std::stoi(value))));
    else if (option == "--refuse") line.Mishaps.push_back(Mishap::Refuse().On(value));
    else if (option == "--nonsense") line.Mishaps.push_back(Mishap::Nonsense().On(value));
    else throw std::invalid_argument(Usage);
    // clang-format on
  }
  return line;
}

void Serve(const CommandLine& line) {
  // Blocked before the server's threads exist, so that they inherit it and only sigwait sees these signals.
  sigset_t endings;
  sigemptyset(&endings);
  for (int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&endings, signal);
  pthread_sigmask(SIG_BLOCK, &endings, nullptr);

  Platform platform(line.Setup);
  platform.SetKillSwitch(line.KillSwitch);
  for (const Mishap& mishap : line.Mishaps) platform.Suffer(mishap);

  std::cout << "The sample platform is at " << platform.ServerUrl() << std::endl;
  if (!line.SettingsFolder.empty()) {
    SwitchOnDeveloperTools(line.SettingsFolder);
    WriteAppSettings(platform, line.SettingsFolder);  // last: ./run waits for this file
  }
  int signal = 0;
  sigwait(&endings, &signal);
}

void PrintHash() {
  std::string secret;
  if (!std::getline(std::cin, secret) || secret.empty()) throw std::invalid_argument("No password on standard input");
  std::cout << Secrets::Hash(secret) << '\n';
}

void PrintProblems() {
  for (const std::string& problem : Lessons::OfProject().Problems()) std::cerr << problem << '\n';
}

void PrintLessons() {
  const Lessons& lessons = Lessons::OfProject();
  size_t width = 0;
  for (const Lesson& lesson : lessons.All()) width = std::max(width, lesson.Name.size());
  for (const Lesson& lesson : lessons.All()) {
    std::cout << lesson.Name << std::string(width + 2 - lesson.Name.size(), ' ')
              << lesson.Document.at("about").get<std::string>() << '\n';
  }
}

}  // namespace

int main(int argc, char** argv) {
  try {
    const std::vector<std::string> words(argv + 1, argv + argc);
    if (words.size() == 1 && words[0] == "--hash") {
      PrintHash();
    } else if (words.size() == 1 && words[0] == "--list") {
      PrintLessons();
      PrintProblems();
    } else if (words.size() == 2 && words[0] == "--find") {
      std::cout << Lessons::OfProject().Meant(words[1]).front()->Activity() << '\n';
      PrintProblems();
    } else {
      Serve(Read(words));
    }
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
