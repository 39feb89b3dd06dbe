#pragma once
#include "base/Result.h"
#include "engine/bundles/TextAsset.h"
#include "ui/containers/UGUIBetterList.h"

// Reads UTF-8 text line by line: plain, as "key = value", or as comma-separated values.
class UGUIByteReader {
 public:
  explicit UGUIByteReader(std::string bytes) : buffer(std::move(bytes)) {}
  explicit UGUIByteReader(const TextAsset& asset) : buffer(asset.bytes) {}
  static Result<UGUIByteReader> Open(const std::string& path);

  bool CanRead() const { return offset < buffer.size(); }
  // None at the end. Skipping empty lines skips what is no text at a line's begin too.
  std::optional<std::string> ReadLine(bool skipEmptyLines = true);
  std::map<std::string, std::string> ReadDictionary();  // all that is left; lines that begin with "//" are comments
  // The fields of the next record, until the next call; none at the end, or when a quoted field never closes.
  const UGUIBetterList<std::string>* ReadCSV();

 private:
  std::string buffer;
  size_t offset = 0;
  UGUIBetterList<std::string> fields;
};
