#pragma once
#include <functional>
#include <source_location>

// A reader of bytes from outside. Each file of this folder enters one, of its own name; libFuzzer sees which ways its
// input takes through the sources whose headers that file includes:
//   static FuzzedReader reader([](std::string_view bytes) { Gunzip(bytes); }, [] { return Samples{Gzip("a")}; });
using Samples = std::vector<std::string>;
struct FuzzedReader {
  using Read = void (*)(std::string_view bytes);

  explicit FuzzedReader(Read read, Samples (*samples)() = nullptr,
                        std::source_location where = std::source_location::current());
  static const FuzzedReader* Find(std::string_view name);

  Read read;
  Samples (*samples)();  // sound input, from which the search sets out
};
