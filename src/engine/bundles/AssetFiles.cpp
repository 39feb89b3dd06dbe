/*
 * Tells the type of an asset from its file, reads and names it, and has the maker for that type
 * build it. A failed read is not reported where it happens: it travels on as a Result until
 * `MakeAsset` logs it and gives back null.
 */
#include "engine/bundles/AssetFiles.h"

#include "base/EnumText.h"
#include "base/Log.h"
#include "base/Text.h"
#include "engine/device/Files.h"
#include "engine/templates/Outline.h"

namespace {
constexpr std::pair<std::string_view, AssetType> extensions[] = {
    {".template", AssetType::Template}, {".clip", AssetType::Clip},
    {".wav", AssetType::Audio},         {".png", AssetType::Texture},
    {".material", AssetType::Material}, {".txt", AssetType::Text},
    {".csv", AssetType::Text},          {".xml", AssetType::Text},
    {".json", AssetType::Text},         {".bytes", AssetType::Text},
    {".lua", AssetType::Text},          {".ttf", AssetType::Font},
    {".otf", AssetType::Font},          {".controller", AssetType::Controller},
    {".mask", AssetType::AvatarMask},   {".scene", AssetType::Scene},
    {".shader", AssetType::Shader},     {".asset", AssetType::Other},
    {".page", AssetType::Template},     {".glsl", AssetType::Text},
    {".art", AssetType::Text},          {".jpg", AssetType::Texture},
};
}

AssetType TypeOfFile(const std::filesystem::path& file) {
  // Only the last extension counts, and it must match in case: "a.clip.png" is a texture, while
  // "a.PNG" is ignored.
  auto found = std::ranges::find(extensions, file.extension().string(), &std::pair<std::string_view, AssetType>::first);
  return found == std::end(extensions) ? AssetType::Ignore : found->second;
}

Result<std::string> ReadAssetFile(const std::filesystem::path& file) {
  auto bytes = ReadFile(file);
  // An error goes back untouched. An outline gets a first line with its own file name, so its text
  // begins on the second.
  if (!bytes || file.extension() != Outline::Extension) return bytes;
  return fmt::format("{}{}\n{}", Outline::FileMark, file.filename().string(), *bytes);
}

std::string AssetPath(const std::filesystem::path& file, const std::filesystem::path& folder) {
  // Worked out from the names alone, without a look at the disk: "art/ui/door.png" in "art"
  // becomes "ui/door", with forward slashes on every platform.
  return file.lexically_relative(folder).replace_extension().generic_string();
}

std::string BundlePath(std::string_view assetPath) {
  // "UI/Menu/Door" belongs to "ui/menu.ab". Without a slash the whole name is kept, so "Door"
  // gives "door.ab".
  return text::Lower(assetPath.substr(0, assetPath.rfind('/'))) + ".ab";
}

std::shared_ptr<Asset> MakeAsset(AssetType type, const std::string& name, const Result<std::string>& bytes,
                                 std::string_view from) {
  auto maker = AssetMaker::Of(type);
  if (!maker) {
    Log::Error("{}: nobody can read the {} \"{}\"", from, text::NameOf(type), name);
    return nullptr;
  }
  // The maker sees only bytes that were read; an earlier error takes the same way out as its own.
  auto made = bytes ? maker->read(*bytes, name) : std::unexpected(bytes.error());
  if (!made) {
    Log::Error("{}: \"{}\" cannot be read: {}", from, name, made.error());
    return nullptr;
  }
  (*made)->name = name;
  return *made;
}
