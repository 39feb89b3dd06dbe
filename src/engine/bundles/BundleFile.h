#pragma once
#include "base/Result.h"
#include "engine/nodes/Asset.h"

#include <filesystem>
#include <span>

// One object of a bundle file as it is stored.
struct BundleEntry {
  AssetType type = AssetType::Other;
  std::string_view name;  // without folder and extension; case does not matter
  uint64_t offset = 0, size = 0;
};

// The container, little-endian: "BNDL", uint32 version, uint32 count; for each entry uint8 type, uint16 length of the
// name, the name, uint64 offset, uint64 size; then the payloads. A CRC-32 follows the table and each payload, so a
// damaged file is refused and never read as something else.
// Reads from the file only what is asked for. An open file may be replaced by a new one, but not written over.
class BundleFile {
 public:
  static Result<BundleFile> Open(const std::filesystem::path& path);
  BundleFile(BundleFile&& other) noexcept;
  BundleFile& operator=(BundleFile&& other) noexcept;
  ~BundleFile();

  std::span<const BundleEntry> Entries() const { return entries; }
  const BundleEntry* Find(std::string_view name, AssetType type) const;
  Result<std::string> Read(const BundleEntry& entry) const;

 private:
  BundleFile() = default;
  Result<> ReadTable();
  Result<> Index(uint64_t payloads);
  uint32_t& PlaceOf(std::string_view name, AssetType type);  // where it is, or would be
  Result<std::string> ReadAt(uint64_t offset, uint64_t length) const;

  int file = -1;
  uint64_t fileSize = 0;
  std::string table;  // the names of the entries lie here
  std::vector<BundleEntry> entries;
  std::vector<uint32_t> places;  // by hash, each 1 + the index of an entry
};

struct BundleInput {
  AssetType type = AssetType::Other;
  std::string name;
  std::string bytes;
};
Result<std::string> WriteBundle(const std::vector<BundleInput>& objects);  // the file's bytes
