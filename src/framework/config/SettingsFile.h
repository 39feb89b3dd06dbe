#pragma once
#include "base/OrderedMap.h"

// Short remembered texts by key, in a file of lines "key&:&value". Every change is on the disk when the call returns.
class SettingsFile {
 public:
  const std::string& FilePath() const { return filePath; }

  // A missing key is stored with its default.
  std::string GetValue(const std::string& key, const std::string& defaultValue);
  void SetValue(const std::string& key, const std::string& value);
  void RemoveKey(const std::string& key);
  void Save() const;

  // While one exists, changes are only noted: the file is written once, when the last one ends.
  class Batch {
   public:
    explicit Batch(SettingsFile& file) : file(file) { ++file.batches; }
    Batch(const Batch&) = delete;
    ~Batch();

   private:
    SettingsFile& file;
  };

 protected:
  explicit SettingsFile(std::string path);

  OrderedMap<std::string, std::string> map;

 private:
  const std::string filePath;
  int batches = 0;
  bool unsaved = false;

  void Load();
  void Changed();
};
