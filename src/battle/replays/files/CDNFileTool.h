#pragma once
#include <map>

#include "battle/replays/files/CDNDownLoad.h"

// Brings recordings from the content server into the cache, and files onto it.
class CDNFileTool {
 public:
  static std::string GetTemporaryCachePath();
  static std::string CachedPathOf(std::string_view url);    // empty where the address ends in no file's name
  static void ClearAllCache(const std::string& cachePath);  // only an empty folder goes

  void CreateDownloadTask(const std::string& url, const std::string& targetPath, CDNDownLoad::Report report);
  void BeginDownloadTask(const std::string& url);
  DownloadState GetDownloadState(const std::string& url) const;
  void RemoveCDNDownload(const std::string& url) { _downloadCache.erase(url); }

  static void Upload(const std::string& uploadUrl, const std::string& uploadSign, const std::string& uploadFilePath,
                     std::function<void(bool success)> report);
  static bool CompressFiles(const std::string& filePath, const std::string& zipFilePath);
  static bool DeCompressFile(const std::string& zipPath, const std::string& deCompressFilePath);

 private:
  std::map<std::string, CDNDownLoad> _downloadCache;
};
