/*
 * Feeds the leading arguments to one packer, then writes the package named last.
 */
#include "engine/bundles/ContentPacker.h"

int main(int count, char** arguments) {
  if (count < 3) {
    fmt::print(stderr,
               "usage: pack_content CONTENT... PACKAGE\n  packs the files of folders into the bundles of the client\n");
    return 2;
  }
  ContentPacker packer;
  Result<> done;
  // The first failed Add ends the loop, so its error survives in done and Write is skipped.
  for (int i = 1; i < count - 1 && done; ++i) done = packer.Add(arguments[i]);
  if (done) done = packer.Write(arguments[count - 1]);
  // Warnings are printed even after a failure.
  for (auto& warning : packer.Warnings()) fmt::print(stderr, "{}\n", warning);
  if (!done) fmt::print(stderr, "{}\n", done.error());
  return done ? 0 : 1;
}
