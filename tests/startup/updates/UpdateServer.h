#pragma once
#include "kit/Play.h"
#include "local_servers/DownloadServer.h"
#include "startup/updates/AssetDownloadDriver.h"

// A folder with the files of the resource channel.
class UpdateFiles {
 public:
  UpdateFiles();
  ~UpdateFiles();

  void Put(const std::string& path, std::string bytes, int level = 0);  // listed from the next `Publish` on
  void Remove(const std::string& path) { manifest.bundleFileInfos.Remove(path); }
  void Publish() const { manifest.SaveToFile(folder / "AssetManifest_res.x"); }
  bool IsInstalled() const;  // the client has all files as they are here

  const std::filesystem::path folder;
  BundleManifestInfo manifest{.version = 7, .bundleFileInfos = {}};
};

struct UpdateServer : UpdateFiles {
  DownloadServer server{folder};
};

// Begins an update of the resources; its state tells when it is over.
void BeginUpdate(const std::string& address);

// Plays on until the test passes, up to a minute: the server needs real time.
bool AwaitServer(Play& play, const std::function<bool()>& test);

std::string Noise(size_t size, uint32_t seed);
