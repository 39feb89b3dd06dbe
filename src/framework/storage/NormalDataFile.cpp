/*
 * Keeps a settings file under its plain name in one common folder, and writes it at construction
 * if it is not there yet.
 */
#include "framework/storage/NormalDataFile.h"

#include "engine/device/Paths.h"
#include "framework/storage/FileUtils.h"

static const std::string& Checked(const std::string& fileName) {
  // IsInside lets "a/b" through, so the slash is refused separately.
  if (!FileUtils::IsInside(fileName) || fileName.contains('/')) throw BadArgument("no file name: " + fileName);
  return fileName;
}

std::string NormalDataFile::FileDirectory() { return ThePaths().persistent + "/NormalData/"; }

NormalDataFile::NormalDataFile(const std::string& fileName) : SettingsFile(FileDirectory() + Checked(fileName)) {
  std::error_code error;
  if (!std::filesystem::exists(FilePath(), error)) Save();
}

void NormalDataFile::ClearAll() {
  map.Clear();
  Save();
}
