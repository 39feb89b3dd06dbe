#include "ui/pictures/TextureKit.h"

#include "assets/AssetManager.h"
#include "ui/kit/Glyphs.h"

static Class<TextureKit> textureKitEntry{"TextureKit"};

std::string_view FolderOf(TextureType type) {
  static constexpr std::string_view folders[] = {
      "UIPicture/",
      "UIPicture/skillIcon/",
      "UIPicture/hero2d/",
      "UIPicture/Flags/",
      "UIPicture/itemIcon/",
      "UIPicture/itemIcon/",
      "UIPicture/BgPicture/",
      "UIPicture/taskIcons/",
      "UIPicture/worldMap/",
      "UIPicture/hero2d/",
      "UIPicture/bufficon/",
      "UIPicture/recruit/",
      "UIPicture/buffText/",
      "UIPicture/AdsImage/",
      "UIPicture/carnivalIcon/",
      "UIPicture/actionIcon/",
      "UIPicture/ship/",
      "UIPicture/ufFortress/",
      "UIPicture/openCelebrationIcon/",
      "UIPicture/ufBuff/",
      "UIPicture/dominateSea/",
      "UIPicture/ShipBias/",
      "UIPicture/bloodyFight/",
      "UIPicture/chess/",
      "SingleTex/WarChess/",
      "SingleTex/BattlePass/",
      "UIPicture/food/",
      "UIPicture/sailingTask/",
      "UIPicture/SecretPlaceFight/",
      "UIPicture/NormalIcon/",
      "UIPicture/YeWai/",
      "SingleTex/VideoRecruit/",
  };
  if (type == TextureType::Medal) return "UIPicture/medal/";
  const auto index = static_cast<size_t>(type);
  return index < std::size(folders) ? folders[index] : "";
}

void TextureKit::OnCreate() {
  if (!image) image = node.Get<RawImage>();
}

void TextureKit::OnEnable() {
  if (image && !image->Texture()) image->SetEnabled(false);
  if (textureName.empty()) SetTexture(*firstName);
  LoadTexture();
}

void TextureKit::SetTexture(const std::string& resName) {
  const std::string_view folder = FolderOf(textureType);
  if (resName.empty() || folder.empty()) return;
  textureName = resName;
  const std::string url = std::string(folder) + resName;
  if (resUrl == url) return;
  UnloadTexture();
  resUrl = url;
  if (IsActive()) LoadTexture();
}

void TextureKit::LoadTexture() {
  if (resUrl.empty()) return;
  StopAll();
  if (!holdsPicture) holdsPicture = AssetManager::Instance().LoadAsset(resUrl);
  if (holdsPicture) Run(ShowWhenLoaded());
}

Routine TextureKit::ShowWhenLoaded() {
  const auto& assets = AssetManager::Instance();
  const auto isHere = [&] { return assets.GetAsset(resUrl) || assets.IsAssetLoaded(resUrl); };  // the built-in at once
  co_await Until([&] { return isHere() || !assets.WillLoadAsset(resUrl); });
  const auto picture = assets.GetAsset<Texture>(resUrl);
  if (!image || !picture) co_return;
  const bool isMissing = picture->isStandIn && picture->width <= 1;
  const auto glyph = isMissing ? glyphs::OfPath(resUrl, image->Rect().Area().Size()) : nullptr;
  image->SetTexture(glyph ? glyph : picture);
  image->SetEnabled(true);
}

void TextureKit::UnloadTexture() {
  StopAll();
  if (!std::exchange(holdsPicture, false)) return;
  if (image) {
    image->SetTexture(nullptr);
    image->SetEnabled(false);
  }
  AssetManager::Instance().UnloadAsset(resUrl);
}

void TextureKit::Clear() {
  UnloadTexture();
  textureName.clear();
  resUrl.clear();
}

void TextureKit::Blank(Node& node) { node.Add<RawImage>(); }

template ClassInfo& ClassInfo::Of<TextureKit>();
