/*
 * Starts a program with its output in a file and follows it by its process id. IsRunning is the
 * one place that stores the exit status, so the other methods know of an end only after it was
 * called.
 */
#include "bench/Process.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <ctime>
#include <fstream>

using namespace Host;

Process::Process(std::vector<std::string> words, const std::string& outputFile) {
  // The pointers lead into `words`, which must stay unchanged until the program has started.
  std::vector<char*> arguments;
  for (auto& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);

  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, outputFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
  int failure = posix_spawnp(&_id, arguments[0], &actions, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  if (failure) throw IOException(words[0] + " can't be started");
}

Process::~Process() {
  // IsRunning may just have collected the status. The id is then free for another process and must
  // not be signalled.
  if (!IsRunning()) return;
  kill(_id, SIGTERM);
  waitpid(_id, nullptr, 0);
}

bool Process::IsRunning() {
  // Once a status is stored, waitpid isn't asked again, as a child can be collected only once.
  if (int status; !_status && waitpid(_id, &status, WNOHANG) == _id) _status = status;
  return !_status;
}

Duration Process::ProcessorTime() const {
  clockid_t clock;
  timespec time;
  if (clock_getcpuclockid(_id, &clock) != 0 || clock_gettime(clock, &time) != 0) throw IOException("It has ended");
  return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

double Process::PeakMebibytes() const {
  std::ifstream status(Format("/proc/{0}/status", _id));
  double kibibytes = 0;
  // The peak follows its label, in kB: 51200 gives 50. Without the label the result stays 0.
  for (std::string word; status >> word;)
    if (word == "VmHWM:") status >> kibibytes;
  return kibibytes / 1024;
}
