#pragma once
#include "kit/Play.h"
#include "local_servers/DownloadServer.h"
#include "startup/updates/AssetDownloadDriver.h"

// A download server with files of its own for the resource channel.
class UpdateServer {
 public:
  UpdateServer();
  ~UpdateServer();

  void Put(const std::string& path, std::string bytes, int level = 0);  // listed from the next `Publish` on
  void Remove(const std::string& path) { manifest.bundleFileInfos.Remove(path); }
  void Publish() const { manifest.SaveToFile(folder / "AssetManifest_res.x"); }
  bool IsInstalled() const;  // the client has all files as they are here

  const std::filesystem::path folder;
  BundleManifestInfo manifest{.version = 7, .bundleFileInfos = {}};
  DownloadServer server{folder};
};

// Begins an update of the resources; its state tells when it is over.
void BeginUpdate(const std::string& address);

// Plays on until the test passes, up to 20 seconds: the server needs real time.
bool AwaitServer(Play& play, const std::function<bool()>& test);

std::string Noise(size_t size, uint32_t seed);
