/*
 * Prepares a download folder that offers one update over the installed package. The package's
 * resources are copied in, a newly built sky bundle is written among them, and the manifest is
 * rewritten to list it. KnowPackage remembers in the same folder which package was served last and
 * clears the installed files when it is another one. The first step that fails ends the work and
 * hands its error on.
 */
#include "local_servers/SampleUpdate.h"

#include "assets/InstalledFiles.h"
#include "base/Text.h"
#include "engine/bundles/BundleFile.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"

namespace fs = std::filesystem;

namespace {
constexpr std::string_view bundlePath = "restobundle/ui/sky.ab", manifestName = "AssetManifest_res.x";
constexpr const char* eveningSky = R"(Sky  rect=stretch  +Image color=#2B3F7AFF takesPointer=false
  glow  +Rect anchorMin=(0,0.25) anchorMax=(1,1) sizeDelta=(0,0)  +Image sprite=asset"restobundle/UI/Sea/haze" color=#FFB06BFF takesPointer=false
  sun  size=(420,420) pos=(430,-70,0)  +Image sprite=asset"restobundle/UI/Sea/sun" color=#FFE9B8FF takesPointer=false
)";

std::string WithChangedEntry(std::string_view manifest, const std::string& bundle) {
  // The new version goes on the first line and the new bundle's entry on the second, with its
  // path, digest and size.
  std::string changed =
      fmt::format("{}\n{}\t{}\t{}\t0\n", sampleUpdateVersion, bundlePath, Hex(Sha256(bundle)), bundle.size());
  for (const std::string_view line : text::Split(manifest, "\n")) {
    // Entries are the lines with a tab. A line without one, such as an old version number, is
    // dropped, and so is the former entry of the sky, which would otherwise be listed twice.
    if (line.contains('\t') && !line.starts_with(bundlePath)) changed += fmt::format("{}\n", line);
  }
  return changed;
}

// A publisher gives a new client a new version, which makes it forget what an older one has installed. Here it is known
// by its lists, or each of them would be asked for as an update.
Result<> KnowPackage(const fs::path& resources, const fs::path& folder) {
  std::string lists;
  for (const std::string_view name : {manifestName, std::string_view("AssetManifest_data.x")}) {
    lists += ReadFile(resources / name).value_or("");
  }
  const auto known = folder / "package";
  // On a first run there is no such file, and a failed read equals no text, so the installed files
  // are cleared then too.
  if (ReadFile(known) == lists) return {};
  // Removal comes before the note is written: if the work breaks off in between, the next run
  // clears again.
  InstalledFiles::RemoveAll();
  return WriteFile(known, lists);
}
}

Result<> PublishSampleUpdate(const fs::path& resources, const fs::path& folder) {
  std::error_code error;
  fs::create_directories(folder, error);
  // Overwriting brings back the package's own manifest each time, so the change below never builds
  // on an earlier one.
  fs::copy(resources, folder, fs::copy_options::recursive | fs::copy_options::overwrite_existing, error);
  if (error) return Failure("{}: {}", folder.string(), error.message());

  if (const auto known = KnowPackage(resources, folder); !known) return known;
  const auto bundle = WriteBundle({{AssetType::Template, "Sky", eveningSky}});
  const auto packed = ReadFile(folder / manifestName);
  const auto manifest = packed ? Gunzip(*packed) : packed;
  if (!bundle || !manifest) return std::unexpected(bundle ? manifest.error() : bundle.error());
  // The bundle is written before the manifest that names it, so a failure here leaves no entry for
  // content that is not there.
  if (const auto written = WriteFile(folder / bundlePath, *bundle); !written) return written;
  return WriteFile(folder / manifestName, Gzip(WithChangedEntry(*manifest, *bundle)));
}
