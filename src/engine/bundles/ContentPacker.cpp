/*
 * Turns a folder of loose files into the package that the client loads. `Add` comes first: it
 * collects the assets by path together with the paths they refer to, warns of references that lead
 * nowhere and derives navigation meshes. `Write` then groups the assets by bundle and builds the
 * lists, bundles and manifests in memory before it touches the package folder. The lists name a
 * bundle by its position in the sorted map, so all of them must be made from the same `Bundles`.
 */
#include "engine/bundles/ContentPacker.h"

#include "base/Text.h"
#include "engine/art/ArtLibrary.h"
#include "engine/art/stages/NavigationText.h"
#include "engine/art/stages/StagePlan.h"
#include "engine/bundles/AssetFiles.h"
#include "engine/bundles/BundleType.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/templates/Outline.h"

namespace {
constexpr std::string_view builtIn = "builtin", tables = "tabledata.ab";
// The new name leads to the bundle "tabledata.ab", the one that `Write` puts into the data
// manifest.
constexpr std::pair<std::string_view, std::string_view> renamed[] = {{"tables/", "TableData/"}};
// The first line of both manifests.
constexpr int contentVersion = 1;

// These types are parsed for references to other assets. The rest is packed without any, so it
// brings no needs into the lists.
bool IsForm(AssetType type) {
  switch (type) {
    case AssetType::Template:
    case AssetType::Scene:
    case AssetType::Clip:
    case AssetType::Controller:
    case AssetType::Material:
    case AssetType::Shader:
    case AssetType::Other: return true;
    default: return false;
  }
}

// Goes through lists and records to any depth. The paths are put in lower case because `assets`
// has its keys that way.
void FindAssets(const form::Value& value, std::set<std::string>& found) {
  if (auto asset = value.As<form::Asset>()) {
    found.insert(text::Lower(asset->path));
  } else if (auto list = value.As<form::List>()) {
    for (auto& item : list->items) FindAssets(item, found);
  } else if (auto record = value.As<form::Record>()) {
    for (auto& field : record->fields) FindAssets(field.value, found);
  }
}

void FindAssets(const std::vector<form::Node>& nodes, std::set<std::string>& found) {
  for (auto& node : nodes) {
    for (auto& setting : node.settings) FindAssets(setting.value, found);
    for (auto& part : node.parts) {
      for (auto& setting : part.settings) FindAssets(setting.value, found);
    }
    FindAssets(node.children, found);
  }
}

void FindAssets(const Outline& entry, std::set<std::string>& found) {
  if (!entry.copied.empty()) found.insert(text::Lower(entry.copied));
  // Wraps the entry's own settings and parts in a node, so that the search above serves for them
  // too. Its children are outlines and not nodes, so they are walked separately.
  FindAssets(std::vector{form::Node{{}, entry.line, entry.settings, entry.parts, {}}}, found);
  for (auto& child : entry.children) FindAssets(child, found);
}

// Writes the position of each wanted bundle, counted from 0: of "a.ab", "b.ab", "c.ab" and "d.ab",
// wanting the first and the last gives "0|3". Each wanted path must be a key of `bundles`, or the
// number would be that of no row.
template <class Bundles>
std::string Rows(const Bundles& bundles, const std::set<std::string>& wanted) {  // "0|3"
  std::vector<std::string> rows;
  for (auto& path : wanted) rows.push_back(std::to_string(std::distance(bundles.begin(), bundles.find(path))));
  return text::Join(rows, "|");
}

// The order matters: a bundle of scenes alone is a `Scene` even if it needs others. One scene
// beside a texture is `Complex` or `Single`. The bundle must not be empty, since `all_of` is true
// for nothing.
BundleType KindOf(const std::vector<BundleInput>& objects, bool needsOthers) {
  auto all = [&](AssetType type) { return std::ranges::all_of(objects, [=](auto& o) { return o.type == type; }); };
  if (all(AssetType::Scene)) return BundleType::Scene;
  if (all(AssetType::Shader)) return BundleType::Shader;
  return needsOthers ? BundleType::Complex : BundleType::Single;
}
}

Result<> ContentPacker::Add(const std::filesystem::path& folder) {
  std::error_code error;
  std::set<std::filesystem::path> files;  // in one order on every machine
  for (auto& entry : std::filesystem::recursive_directory_iterator(folder, error)) {
    if (entry.is_regular_file() && TypeOfFile(entry.path()) != AssetType::Ignore) files.insert(entry.path());
  }
  if (error) return Failure("{}: {}", folder.string(), error.message());
  for (auto& file : files) {
    if (auto added = AddFile(file, folder); !added) return Failure("{}: {}", file.string(), added.error());
  }
  FindMissing();
  // Comes after all files were added, so that a mesh of the same path is found and kept.
  return DeriveNavigation(folder);
}

// A stage that is walked in brings its navigation mesh, unless there is a file of that name.
Result<> ContentPacker::DeriveNavigation(const std::filesystem::path& folder) {
  const auto artFolder = folder / builtIn / "art";
  art::Library library([&](const std::string& file) { return ReadFile(artFolder / (file + ".art")); });
  std::error_code error;
  // Without a folder of stages the loop has nothing to walk, which is no failure.
  for (auto& entry : std::filesystem::directory_iterator(artFolder / "stages", error)) {
    const std::string stage = entry.path().stem(), name = stage + "_nav", path = "navigation/" + name;
    const auto plan = library.FindStage(stage);
    if (!plan) return Failure("{}", text::Join(library.Mistakes(), "\n"));
    if (!plan->walk || assets.contains(text::Lower(path))) continue;
    auto mesh = art::NavigationText(*plan, stage);
    if (!mesh) return std::unexpected(mesh.error());
    // A stage "cave" becomes "navigation/cave_nav" in the bundle "navigation.ab".
    assets[text::Lower(path)] = {path, BundlePath(path), {AssetType::Text, name, std::move(*mesh)}, {}};
  }
  return {};
}

Result<> ContentPacker::AddFile(const std::filesystem::path& file, const std::filesystem::path& folder) {
  Packed asset{.path = AssetPath(file, folder), .bundle = {}, .object = {}, .needs = {}};
  // Renaming comes first, because key, bundle and name are all taken from the new path.
  for (auto& [from, to] : renamed) {
    if (asset.path.starts_with(from)) asset.path.replace(0, from.size(), to);
  }
  auto plain = [](unsigned char c) { return c >= ' ' && c < 127; };
  if (!std::ranges::all_of(asset.path, plain)) return Failure("the lists of assets only hold plain ASCII paths");
  if (!asset.path.contains('/')) return Failure("it must lie in a folder, which becomes its bundle");
  auto bytes = ReadAssetFile(file);
  if (!bytes) return std::unexpected(bytes.error());

  auto type = TypeOfFile(file);
  // Outlines have a reader of their own, so the extension is asked before the type.
  if (file.extension() == Outline::Extension) {
    auto outline = Outline::Read(*bytes);
    if (!outline) return std::unexpected(outline.error());
    FindAssets(*outline, asset.needs);
  } else if (IsForm(type)) {
    auto nodes = form::Read(*bytes);
    if (!nodes) return std::unexpected(nodes.error());
    FindAssets(*nodes, asset.needs);
  }
  // The slash is checked as well, so that a folder "builtins" is still an ordinary bundle.
  bool ships = asset.path.starts_with(builtIn) && asset.path[builtIn.size()] == '/';
  asset.bundle = ships ? "" : BundlePath(asset.path);
  // "ui/btn_ok" is stored as "btn_ok", but "builtin/fonts/main" as "fonts/main": all shipped
  // assets share one file, and `BuiltIn` looks them up by the path below "builtin/".
  auto name = asset.path.substr(ships ? builtIn.size() + 1 : asset.path.rfind('/') + 1);
  asset.object = {type, std::move(name), std::move(*bytes)};
  // The key has neither type nor extension, so "ui/a.png" and "ui/A.txt" collide.
  auto [place, isNew] = assets.emplace(text::Lower(asset.path), std::move(asset));
  if (!isNew) return Failure("another file has the path \"{}\" too", place->first);
  return {};
}

// A missing asset only gives a warning. It is packed around, and `Collect` passes over it.
void ContentPacker::FindMissing() {
  constexpr std::string_view figures = "models/";  // the client makes those that are not there
  for (auto& [path, asset] : assets) {
    for (auto& needed : asset.needs) {
      if (!assets.contains(needed) && !needed.starts_with(figures))
        warnings.push_back(fmt::format("{} needs \"{}\", which is not there", path, needed));
    }
  }
}

// Follows the needs of needs as well. `seen` ends circles and keeps shared assets from being
// walked twice. A shipped asset adds no bundle, but its own needs are still followed.
void ContentPacker::Collect(const Packed& asset, std::set<std::string>& bundles, std::set<std::string>& seen) const {
  for (auto& needed : asset.needs) {
    auto found = assets.find(needed);
    if (found == assets.end() || !seen.insert(needed).second) continue;
    if (found->second.bundle != asset.bundle && !found->second.bundle.empty()) bundles.insert(found->second.bundle);
    Collect(found->second, bundles, seen);
  }
}

std::string ContentPacker::BundleList(const Bundles& bundles) const {
  std::string list = "path\ttype\tneeds\n";
  for (auto& [path, objects] : bundles) {
    std::set<std::string> needs, seen;
    for (auto& [assetPath, asset] : assets) {
      if (asset.bundle == path) Collect(asset, needs, seen);
    }
    // A detour can lead back: an asset in "a.ab" needs one in "b.ab", which needs another in
    // "a.ab". `Collect` compares only neighbours, so it adds "a.ab" too, and a bundle must not be
    // listed as needing itself.
    needs.erase(path);
    auto kind = static_cast<int>(KindOf(objects, !needs.empty()));
    list += fmt::format("{}\t{}\t{}\n", path, kind, Rows(bundles, needs));
  }
  return list;
}

std::string ContentPacker::AssetList(const Bundles& bundles) const {
  std::string list = "path\tbundle\ttype\tneeds\n";
  for (auto& [path, asset] : assets) {
    // Shipped assets belong to no bundle of the list, so there is no row to point to.
    if (asset.bundle.empty()) continue;
    std::set<std::string> needs, seen;
    Collect(asset, needs, seen);
    list += fmt::format("{}\t{}\t{}\t{}\n", asset.path, Rows(bundles, {asset.bundle}),
                        static_cast<int>(asset.object.type), Rows(bundles, needs));
  }
  return list;
}

Result<> ContentPacker::Write(const std::filesystem::path& package) const {
  Bundles bundles;
  std::vector<BundleInput> shipped;
  for (auto& [path, asset] : assets) {
    (asset.bundle.empty() ? shipped : bundles[asset.bundle]).push_back(asset.object);
  }
  std::map<std::string, std::string> files{{"android/BundleConfig.x", Gzip(BundleList(bundles))},
                                           {"android/AssetConfig.x", Gzip(AssetList(bundles))}};
  auto resources = fmt::format("{}\n", contentVersion), data = resources;
  // A line has the path, the SHA-256 and the size of the bytes as they are stored, for the lists
  // thus after compression, and the level.
  auto add = [](std::string& manifest, std::string_view path, const std::string& bytes, int level) {
    manifest += fmt::format("{}\t{}\t{}\t{}\n", path, Hex(Sha256(bytes)), bytes.size(), level);
  };
  // The lists are updated like any other file, or nobody would know of new bundles.
  for (auto list : {"BundleConfig.x", "AssetConfig.x"}) add(resources, list, files[fmt::format("android/{}", list)], 0);
  for (auto& [path, objects] : bundles) {
    auto bytes = WriteBundle(objects);
    if (!bytes) return Failure("{}: {}", path, bytes.error());
    if (path == tables) {
      add(data, path, *bytes, -1);
    } else {
      add(resources, path, *bytes, 0);
    }
    files["android/" + path] = std::move(*bytes);
  }
  // The manifests come last, as they hold the digests of the other files in "android". They do not
  // list themselves, nor "builtin.ab", which no update channel carries.
  files["android/AssetManifest_res.x"] = Gzip(resources);
  files["android/AssetManifest_data.x"] = Gzip(data);
  auto builtin = WriteBundle(shipped);
  if (!builtin) return Failure("{}: {}", builtIn, builtin.error());
  files["builtin.ab"] = std::move(*builtin);

  std::error_code error;
  // Happens only once everything has been built, so a failure up to here leaves the former package
  // as it was. The whole folder is deleted, so nothing else may be kept in it.
  std::filesystem::remove_all(package, error);
  for (auto& [path, bytes] : files) {
    if (auto written = WriteFile(package / path, bytes); !written) return Failure("{}: {}", path, written.error());
  }
  return {};
}
