/*
 * Reads and writes the container of assets. Opening a file reads only its table, checks it and
 * builds a hash index over the entries; a payload is fetched and checked when it is asked for. The
 * names in the entries are views into `table`, so that string must stay unchanged as long as the
 * entries are in use. Reading payloads changes no member and no file position, so several threads
 * can do it at once. The writer lays out the same format and refuses the same duplicates as the
 * reader.
 */
#include "engine/bundles/BundleFile.h"

#include "base/Text.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>
#include <bit>

static_assert(std::endian::native == std::endian::little, "the container is read as it lies in memory");

namespace {
constexpr std::string_view Mark = "BNDL";
constexpr uint32_t Version = 1;
// An entry without a name takes 19 bytes: type, length of the name, offset and size.
constexpr size_t FirstRead = 16 << 10, SmallestEntry = 1 + 2 + 8 + 8, CrcSize = 4;
constexpr auto LastType = AssetType::Error;

uint32_t Crc(std::string_view bytes) {
  return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

// Names that differ only in case must give the same hash, or `PlaceOf` would start at the wrong
// place and miss them. The upper half is mixed into the lower one because the index only uses the
// low bits.
size_t Hash(std::string_view name, AssetType type) {
  size_t hash = 0xcbf29ce484222325 + static_cast<size_t>(type);
  for (char c : name) hash = (hash ^ static_cast<unsigned char>(c >= 'A' && c <= 'Z' ? c + 32 : c)) * 0x100000001b3;
  return hash ^ hash >> 32;
}

// Takes values off the front of some bytes; once they run out, everything reads as zero and `ok` is false.
struct Cursor {
  std::string_view rest;
  bool ok = true;

  std::string_view Bytes(size_t size) {
    ok = ok && size <= rest.size();
    if (!ok) return {};
    auto taken = rest.substr(0, size);
    rest.remove_prefix(size);
    return taken;
  }
  template <class T>
  T Number() {
    T value{};
    // Names of any length lie between the numbers, so these may be unaligned and have to be
    // copied.
    if (auto bytes = Bytes(sizeof value); ok) std::memcpy(&value, bytes.data(), sizeof value);
    return value;
  }
};

template <class T>
void Append(std::string& out, T value) {
  out.append(reinterpret_cast<const char*>(&value), sizeof value);
}
}

Result<BundleFile> BundleFile::Open(const std::filesystem::path& path) {
  BundleFile bundle;
  // Without O_NONBLOCK, opening a named pipe would wait for a writer before the check below could
  // refuse it.
  bundle.file = open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
  struct stat status{};
  if (bundle.file < 0 || fstat(bundle.file, &status) != 0) return Failure("{}", std::strerror(errno));
  if (!S_ISREG(status.st_mode)) return Failure("it is not a file");
  bundle.fileSize = static_cast<uint64_t>(status.st_size);
  if (auto read = bundle.ReadTable(); !read) return std::unexpected(read.error());
  return bundle;
}

// The members start with their defaults, so the swap leaves `other` with -1 and the descriptor is
// closed only once.
BundleFile::BundleFile(BundleFile&& other) noexcept { *this = std::move(other); }

BundleFile& BundleFile::operator=(BundleFile&& other) noexcept {
  std::swap(file, other.file);
  std::swap(fileSize, other.fileSize);
  // The swap has to keep the characters where they are, for the names point to them. A table with
  // an entry has at least 12 + 19 + 4 = 35 bytes, too many for a string to hold within itself, so
  // only the buffers change hands.
  table.swap(other.table);
  entries.swap(other.entries);
  places.swap(other.places);
  return *this;
}

BundleFile::~BundleFile() {
  if (file >= 0) close(file);
}

Result<std::string> BundleFile::ReadAt(uint64_t offset, uint64_t length) const {
  std::string bytes;
  size_t done = 0;
  bytes.resize_and_overwrite(length, [&](char* to, size_t size) {
    while (done < size) {
      // One call may give fewer bytes than asked for, hence the loop. The end of the file and an
      // error both leave it with `done` too small.
      auto got = pread(file, to + done, size - done, static_cast<off_t>(offset + done));
      if (got < 0 && errno == EINTR) continue;
      if (got <= 0) break;
      done += static_cast<size_t>(got);
    }
    return done;
  });
  if (done < length) return Failure("it ends too early");
  return bytes;
}

Result<> BundleFile::ReadTable() {
  // Reads 16 KiB, then 64, then 256 and so on, each time from the start, until the table fits. It
  // ends at the latest when the whole file has been read.
  for (uint64_t size = FirstRead;; size *= 4) {
    auto head = ReadAt(0, std::min(size, fileSize));
    if (!head) return std::unexpected(head.error());
    table = std::move(*head);
    Cursor cursor{table};
    if (cursor.Bytes(Mark.size()) != Mark) return Failure("it is not a bundle");
    auto version = cursor.Number<uint32_t>();
    if (cursor.ok && version != Version) return Failure("version {} is unknown", version);
    auto count = cursor.Number<uint32_t>();
    // Checked before `reserve`, so that a wrong count cannot ask for huge memory: a file of 100
    // bytes has room for 5 entries at most.
    if (count > fileSize / SmallestEntry) return Failure("it has no room for {} objects", count);

    // Entries of a shorter read point into the table that was just replaced.
    entries.clear();
    entries.reserve(count);
    for (uint32_t i = 0; i < count && cursor.ok; ++i) {
      auto& entry = entries.emplace_back();
      entry.type = static_cast<AssetType>(cursor.Number<uint8_t>());
      entry.name = cursor.Bytes(cursor.Number<uint16_t>());
      entry.offset = cursor.Number<uint64_t>();
      entry.size = cursor.Number<uint64_t>();
    }
    // Measured before the checksum is taken, which does not cover itself.
    auto tableSize = table.size() - cursor.rest.size();
    auto crc = cursor.Number<uint32_t>();
    if (!cursor.ok && table.size() < fileSize) continue;  // the table goes on behind what was read
    if (!cursor.ok) return Failure("its table is cut short");
    if (crc != Crc(std::string_view(table).substr(0, tableSize))) return Failure("its table is damaged");
    return Index(tableSize + CrcSize);
  }
}

Result<> BundleFile::Index(uint64_t payloads) {
  // A power of two lets `PlaceOf` mask instead of divide, and more than half of the places stay
  // empty, so its search always ends: 3 entries give 7, rounded up to 8 places.
  places.assign(std::bit_ceil(2 * entries.size() + 1), 0);
  for (uint32_t i = 0; i < entries.size(); ++i) {
    auto& entry = entries[i];
    // Each subtraction relies on the comparison before it. Adding offset and size instead could
    // overflow and let a wrong entry pass.
    bool inside = entry.offset >= payloads && entry.offset <= fileSize && fileSize - entry.offset >= CrcSize &&
                  entry.size <= fileSize - entry.offset - CrcSize;
    if (!inside || entry.type > LastType) return Failure("\"{}\" does not lie in the file", entry.name);
    auto& place = PlaceOf(entry.name, entry.type);
    if (place) return Failure("it has \"{}\" twice", entry.name);
    place = i + 1;
  }
  return {};
}

uint32_t& BundleFile::PlaceOf(std::string_view name, AssetType type) {
  // Starts at the hashed place and goes on to the next, around the end, until it meets the entry
  // or an empty place.
  for (auto at = Hash(name, type);; ++at) {
    auto& place = places[at & (places.size() - 1)];
    if (!place) return place;
    auto& entry = entries[place - 1];
    if (entry.type == type && text::SameIgnoringCase(entry.name, name)) return place;
  }
}

const BundleEntry* BundleFile::Find(std::string_view name, AssetType type) const {
  // `PlaceOf` itself changes nothing, and only a copy of the number is taken here.
  auto place = const_cast<BundleFile*>(this)->PlaceOf(name, type);
  return place ? &entries[place - 1] : nullptr;
}

Result<std::string> BundleFile::Read(const BundleEntry& entry) const {
  // The sum cannot overflow, since `Index` has checked that payload and checksum lie within the
  // file.
  auto bytes = ReadAt(entry.offset, entry.size + CrcSize);
  if (!bytes) return bytes;
  auto crc = Cursor{std::string_view(*bytes).substr(entry.size)}.Number<uint32_t>();
  bytes->resize(entry.size);
  if (crc != Crc(*bytes)) return Failure("\"{}\" is damaged", entry.name);
  return bytes;
}

Result<std::string> WriteBundle(const std::vector<BundleInput>& objects) {
  // The offsets are written ahead of the payloads, so the table's size is worked out first. One
  // object "ok" of 5 bytes: 16 + 19 + 2 = 37 is its offset, and the file ends at 37 + 5 + 4 = 46.
  uint64_t offset = Mark.size() + sizeof Version + sizeof(uint32_t) + CrcSize;
  for (auto& object : objects) offset += SmallestEntry + object.name.size();

  std::string out(Mark);
  Append(out, Version);
  Append(out, static_cast<uint32_t>(objects.size()));
  std::set<std::pair<std::string, AssetType>> names;
  for (auto& [type, name, bytes] : objects) {
    if (!names.emplace(text::Lower(name), type).second) return Failure("there are two objects \"{}\"", name);
    if (name.empty() || name.size() > UINT16_MAX) return Failure("an object's name has {} bytes", name.size());
    // `Append` writes the value at its full width, so `AssetType` must stay one byte wide for the
    // reader.
    Append(out, type);
    Append(out, static_cast<uint16_t>(name.size()));
    out += name;
    Append(out, offset);
    Append(out, static_cast<uint64_t>(bytes.size()));
    offset += bytes.size() + CrcSize;
  }
  Append(out, Crc(out));
  for (auto& object : objects) {
    out += object.bytes;
    Append(out, Crc(object.bytes));
  }
  return out;
}
