#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Files in nested folders. Targets are relative and may come from download lists: one that would leave `basePath`, by
// ".." or through a link, is refused. What fails is logged and answered with false.
class FileUtils {
 public:
  using ExcludeHandler = std::function<bool(const std::string& path)>;

  static bool IsInside(std::string_view target);  // by its text alone

  static bool CreateDirectoryRecursion(const std::string& basePath, const std::string& target);  // for a file there
  static bool WriteFileRecursion(const std::string& basePath, const std::string& target, std::string_view data);
  static bool CopyFileRecursion(const std::string& source, const std::string& basePath, const std::string& target);
  // Throws where the source or the base folder is missing.
  static bool MoveFileRecursion(const std::string& source, const std::string& basePath, const std::string& target);

  static bool CheckFile(const std::string& source, const std::string& targetOrPath);

  // Sub-folders go with all they hold, files unless `excludeHandler` keeps them.
  static void DeleteAllChildFiles(const std::string& path, const ExcludeHandler& excludeHandler = {});

  static std::string CorrectPath(const std::string& path);
  static std::string GetSizeString(int64_t size);  // "1.00M"
};
