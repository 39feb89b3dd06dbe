/*
 * Feeds arbitrary bytes to the parsers of bundle manifests and of build time lists.
 */
#include "assets/BuildTimeInfo.h"
#include "fuzz/FuzzedReader.h"
#include "startup/updates/BundleFileInfo.h"
#include "startup/updates/BundleManifestInfo.h"

// What a download server says that there is.
static FuzzedReader manifests(
    [](std::string_view bytes) {
      const auto read = BundleManifestInfo::LoadFromString(bytes);
      // Comparing with an empty manifest also takes the entries just read through the comparison.
      if (read) (void)read->DifferenceTo({});
      (void)BuildTimeBundleInfo::Parse(bytes, 0);
      (void)BuildTimeAssetInfo::Parse(bytes, 0);
    },
    [] { return Samples{"12\r\na/b.ab,100,0123456789abcdef,1\r\n"}; });
