#include "engine/bundles/ContentPacker.h"

int main(int count, char** arguments) {
  if (count != 3) {
    fmt::print(stderr,
               "usage: pack_content CONTENT PACKAGE\n  packs the files of a folder into the bundles of the client\n");
    return 2;
  }
  ContentPacker packer;
  auto done = packer.Add(arguments[1]);
  if (done) done = packer.Write(arguments[2]);
  for (auto& warning : packer.Warnings()) fmt::print(stderr, "{}\n", warning);
  if (!done) fmt::print(stderr, "{}\n", done.error());
  return done ? 0 : 1;
}
