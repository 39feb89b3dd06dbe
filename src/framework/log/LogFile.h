#pragma once
#include <optional>
#include <string>
#include <string_view>

// The log on disk: a file for each hour, and copies of it for upload. Only one thread at a time.
class LogFile {
 public:
  LogFile();  // keeps the newest hours, and no copies, of earlier runs

  bool IsInit() const { return isInit; }
  void WriteToLogFile(std::string_view lines);
  std::optional<std::string> GetUploadFile() const;  // a new copy of the file written last

 private:
  std::string currentDirPath, currentUploadDir, currentFileName;
  bool isInit = false, isLogError = false;

  void DirectoryClean();
};
