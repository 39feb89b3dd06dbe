/*
 * Reads the command line, sets up logging and memory, and returns what `RunClient` returns, or 2
 * for arguments that cannot be read.
 */
#include <malloc.h>

#include "app/Client.h"
#include "network/transport/WireLog.h"

int main(int argc, char** argv) {
  const auto options = Options::Read(std::span(argv + 1, static_cast<size_t>(argc - 1)));
  if (!options) {
    fmt::print(stderr, "{}\n", options.error());
    return 2;
  }
  if (options->help) return fmt::print("{}", Options::Help()), 0;
  if (options->version) return fmt::print("client {}\n", CLIENT_VERSION), 0;
  Log::SetLowest(options->log);
  WireLog::isOn = options->messages;
  // Fixing the threshold also stops glibc from raising it by itself.
  mallopt(M_MMAP_THRESHOLD, 128 << 10);  // what a scene leaves behind goes back to the system
  return RunClient(*options);
}
