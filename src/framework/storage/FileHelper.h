#pragma once
#include <cstdint>
#include <istream>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Files and folders by their full paths. Texts are UTF-8, unless a mark at a file's beginning says UTF-16. What fails
// throws the file system's error, except where the answer may be none.
class FileHelper {
 public:
  using Names = std::vector<std::string>;

  // --- folders. In a pattern "*" stands for any characters and "?" for one.
  static bool IsExistDirectory(const std::string& directoryPath);
  static void CreateDirectory(const std::string& directoryPath);  // with those above it
  static bool IsEmptyDirectory(const std::string& directoryPath);
  static Names GetFileNames(const std::string& directoryPath);  // whole paths, as in all these lists
  static std::optional<Names> GetFileNames(const std::string& directoryPath, std::string_view searchPattern,
                                           bool isSearchChild);  // a missing folder throws
  static std::optional<Names> GetDirectories(const std::string& directoryPath);
  static Names GetDirectories(const std::string& directoryPath, std::string_view searchPattern, bool isSearchChild);
  static bool Contains(const std::string& directoryPath, std::string_view searchPattern, bool isSearchChild = false);
  static void ClearDirectory(const std::string& directoryPath);
  static void DeleteDirectory(const std::string& directoryPath);

  // --- files
  static bool IsExistFile(const std::string& filePath);
  static bool CreateFile(const std::string& filePath,
                         std::string_view buffer = {});  // one that is there stays as it is
  static void WriteText(const std::string& filePath, std::string_view content);
  static void AppendText(const std::string& filePath, std::string_view content);
  static void ClearFile(const std::string& filePath) { WriteText(filePath, {}); }
  static void DeleteFile(const std::string& filePath);
  static void Copy(const std::string& sourceFilePath, const std::string& destFilePath);
  static void Move(const std::string& sourceFilePath, const std::string& descDirectoryPath);  // if that folder exists

  static std::string GetFileName(const std::string& filePath);
  static std::string GetFileNameNoExtension(const std::string& filePath);  // up to the first dot
  static std::string GetExtension(const std::string& filePath);            // from the last one on
  static int64_t GetFileSize(const std::string& filePath);
  static double GetFileSizeByKB(const std::string& filePath);  // whole ones
  static double GetFileSizeByMB(const std::string& filePath);

  // --- reading
  static std::optional<std::string> FileToBytes(const std::string& filePath);
  static std::optional<std::string> StreamToBytes(std::istream& stream);
  static std::string FileToString(const std::string& filePath);
  static std::optional<Names> FileToArrayString(const std::string& filePath);  // its lines
  static int GetLineCount(const std::string& filePath);
  static std::optional<Names> Read(const std::string& filePath, int64_t start);  // the lines from that byte on
  // The `readLines` lines that stand before the last `reverseStartLine` ones, in the file's order. None where the file
  // has no lines.
  static std::optional<Names> ReverseRead(const std::string& filePath, int reverseStartLine, int readLines);
};
