#pragma once
#include <memory>
#include <string>

#include "local_servers/memory/PlayerFile.h"

class DownloadServer;

namespace sample {
std::string FilmFile(int heroId);

// The films of heroes, at the addresses that the tables give.
struct FilmServer {
  static constexpr Span span = ForNow;
  static constexpr int port = 47113;
  void Begin(std::initializer_list<int> heroes);
  std::shared_ptr<DownloadServer> files;  // none while another client's server has the port
};
}
