#include "engine/device/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {
std::string WhyNot() { return std::generic_category().message(errno); }

struct Descriptor {
  explicit Descriptor(int number) : number(number) {}
  Descriptor(const Descriptor&) = delete;
  ~Descriptor() {
    if (number >= 0) close(number);
  }
  const int number;
};

bool WriteAll(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t written = write(file, bytes.data(), bytes.size());
    if (written < 0 && errno == EINTR) continue;
    if (written < 0) return false;
    bytes.remove_prefix(written);
  }
  return true;
}
}

Result<std::string> ReadFile(const std::filesystem::path& path, size_t limit) {
  const Descriptor file(open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK));
  struct stat info;
  if (file.number < 0 || fstat(file.number, &info) != 0) return Failure("{}: {}", path.string(), WhyNot());
  if (!S_ISREG(info.st_mode)) return Failure("{}: not a file", path.string());
  if (static_cast<size_t>(info.st_size) > limit) return Failure("{}: more than {} bytes", path.string(), limit);

  std::string bytes(info.st_size, '\0');
  size_t size = 0;
  while (size < bytes.size()) {
    const ssize_t got = read(file.number, bytes.data() + size, bytes.size() - size);
    if (got < 0 && errno == EINTR) continue;
    if (got < 0) return Failure("{}: {}", path.string(), WhyNot());
    if (got == 0) break;
    size += got;
  }
  bytes.resize(size);
  return bytes;
}

Result<> WriteFile(const std::filesystem::path& path, std::string_view bytes, ReadableBy whom) {
  std::error_code error;
  if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path(), error);
  if (error) return Failure("{}: {}", path.parent_path().string(), error.message());

  std::string fresh = path.string() + ".XXXXXX";
  {
    const Descriptor file(mkostemp(fresh.data(), O_CLOEXEC));
    if (file.number < 0) return Failure("{}: {}", path.string(), WhyNot());
    const bool shared = whom == ReadableBy::Everybody;
    if ((shared && fchmod(file.number, 0644) != 0) || !WriteAll(file.number, bytes) || fdatasync(file.number) != 0) {
      auto failure = Failure("{}: {}", path.string(), WhyNot());
      unlink(fresh.c_str());
      return failure;
    }
  }
  if (rename(fresh.c_str(), path.c_str()) != 0) {
    auto failure = Failure("{}: {}", path.string(), WhyNot());
    unlink(fresh.c_str());
    return failure;
  }
  return {};
}
