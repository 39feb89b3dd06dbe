// Feeds one reader: test_fuzz NAME. First what once failed, from inputs/NAME, then whatever libFuzzer thinks of, the
// same in each run, and more of it with LONG_TESTS. An input that fails is written there, to be kept.
#include "base/Log.h"
#include "engine/device/Files.h"
#include "fuzz/FuzzedReader.h"

namespace {
// The map is made on first use, because the readers are static objects of other files and may
// register before any static of this one is ready.
std::map<std::string, FuzzedReader, std::less<>>& Readers() {
  static std::map<std::string, FuzzedReader, std::less<>> readers;
  return readers;
}
const FuzzedReader* chosen = nullptr;
}

// The name is the stem of the source file, so tests/fuzz/Words.cpp registers as "Words". The map
// holds a copy, and a second reader with the same stem would be ignored.
FuzzedReader::FuzzedReader(Read read, Samples (*samples)(), std::source_location where) : read(read), samples(samples) {
  Readers().emplace(std::filesystem::path(where.file_name()).stem().string(), *this);
}

const FuzzedReader* FuzzedReader::Find(std::string_view name) {
  const auto found = Readers().find(name);
  return found != Readers().end() ? &found->second : nullptr;
}

// libFuzzer calls this once before the first input. It takes NAME out of the arguments and puts a
// list of its own in their place.
extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  const std::string name = *count > 1 ? (*arguments)[1] : "";
  chosen = FuzzedReader::Find(name);
  if (!chosen) {
    fmt::print("test_fuzz takes one of: {}\n", fmt::join(std::views::keys(Readers()), " "));
    std::exit(2);
  }
  Log::SetLowest(static_cast<Log::Kind>(9));
  const std::string found =
      (std::filesystem::temp_directory_path() / fmt::format("fuzz-{}-{}", name, getpid())).string();
  const std::string kept = "tests/fuzz/inputs/" + name;
  // The order matters in the list below: libFuzzer writes new inputs to the first folder and only
  // reads the others.
  for (const std::string& folder : {found, kept}) std::filesystem::create_directories(folder);
  int number = 0;
  for (const std::string& sample : chosen->samples ? chosen->samples() : Samples{}) {
    (void)WriteFile(fmt::format("{}/sample{}", found, ++number), sample);
  }
  // Static, as libFuzzer goes on reading these strings after the function has returned.
  static std::vector<std::string> texts{(*arguments)[0],
                                        found,
                                        kept,
                                        "-artifact_prefix=" + kept + "/",
                                        "-timeout=120",
                                        "-rss_limit_mb=3000",
                                        "-report_slow_units=1000",
                                        "-close_fd_mask=1",
                                        "-verbosity=0",
                                        "-seed=1",
                                        std::getenv("LONG_TESTS") ? "-runs=20000" : "-runs=3000"};
  // Without NAME the program has exited above, so there are at least two arguments here. Later
  // flags win: a -runs=50 after NAME replaces the one above.
  texts.insert(texts.end(), *arguments + 2, *arguments + *count);
  static std::vector<char*> pointers;
  // From here on texts must not change, since the pointers lead into its strings.
  for (std::string& text : texts) pointers.push_back(text.data());
  *count = static_cast<int>(pointers.size());
  pointers.push_back(nullptr);
  *arguments = pointers.data();
  // A function for atexit cannot capture anything, hence the static copy.
  static const std::string temporary = found;
  std::atexit([] { std::filesystem::remove_all(temporary); });
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  chosen->read({reinterpret_cast<const char*>(data), size});
  return 0;
}
