#include "app/Options.h"

#include "base/Parse.h"

namespace {
struct Entry {
  std::string_view name, value, about;
  bool (*take)(Options& options, std::string_view value);  // false: the value is none of the allowed ones
};

bool TakeFrames(Options& options, std::string_view value) {
  const auto frames = text::Parse<int>(value);
  if (!frames || *frames < 0) return false;
  options.frames = *frames;
  return true;
}

bool TakeLog(Options& options, std::string_view value) {
  if (value == "messages") return options.messages = true;
  static const std::map<std::string_view, Log::Kind> kinds{
      {"all", Log::Kind::Plain}, {"warnings", Log::Kind::Warning}, {"errors", Log::Kind::Error}};
  const auto kind = kinds.find(value);
  if (kind == kinds.end()) return false;
  options.log = kind->second;
  return true;
}

template <auto Member>
bool Set(Options& options, std::string_view value) {
  if constexpr (std::same_as<std::remove_cvref_t<decltype(options.*Member)>, bool>) {
    return options.*Member = true;
  } else {
    options.*Member = value;
    return !value.empty();
  }
}

constexpr Entry entries[] = {
    {"--local", "", "play against account, download and game servers of its own", Set<&Options::local>},
    {"--play", "", "get into the game as a guest, print the time of each step, and end", Set<&Options::play>},
    {"--road", "", "play on from there: talk, travel, fight, take a reward and raise a hero", Set<&Options::road>},
    {"--configure", "FILE", "read the servers' addresses and all other settings of the build from there",
     Set<&Options::configure>},
    {"--page", "NAME", "log in and open that page with its sample", Set<&Options::page>},
    {"--time-pages", "", "log in, open every page, and list the slowest", Set<&Options::timesPages>},
    {"--headless", "", "open no window, also where there is a display", Set<&Options::headless>},
    {"--frames", "N", "end after N frames, as fast as they can be computed", TakeFrames},
    {"--picture", "FILE", "write what the client shows at its end as a PNG", Set<&Options::picture>},
    {"--folder", "FOLDER", "keep settings, logs and downloads there", Set<&Options::folder>},
    {"--log", "KIND", "print errors, warnings, all, or all with the messages to and from the servers", TakeLog},
    {"--version", "", "say which version this is", Set<&Options::version>},
    {"--help", "", "show this", Set<&Options::help>},
};
}

Result<Options> Options::Read(std::span<const char* const> arguments) {
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view name = arguments[i];
    const auto entry = std::ranges::find(entries, name, &Entry::name);
    if (entry == std::end(entries)) return Failure("{} is no option of the client; see --help", name);
    std::string_view value;
    if (!entry->value.empty()) {
      if (++i == arguments.size()) return Failure("{} wants {}", name, entry->value);
      value = arguments[i];
    }
    if (!entry->take(options, value)) return Failure("{} cannot be \"{}\"", name, value);
  }
  if (!options.page.empty() || options.timesPages) options.local = options.play = true;
  if (options.road) options.play = true;
  return options;
}

std::string Options::Help() {
  std::string text = "client [OPTION...]\n";
  for (const Entry& entry : entries) {
    text += fmt::format("  {:<18} {}\n", fmt::format("{} {}", entry.name, entry.value), entry.about);
  }
  return text;
}
