#pragma once
#include "data/items/TextureType.h"
#include "engine/widgets/Image.h"

std::string_view FolderOf(TextureType type);  // "" for a type that has none

// Shows a picture by its name and type, and holds it in memory only while it is shown. Set it as often as you like:
//   Ui<TextureKit> portrait{this, "portrait"};
//   portrait->SetTextureType(TextureType::HERO2D); portrait = hero.icon;
class TextureKit : public Component {
 public:
  const std::string& TextureName() const { return textureName; }
  void SetTexture(const std::string& resName);  // an empty name changes nothing
  void SetMain(std::string_view resName) { SetTexture(std::string(resName)); }
  ::TextureType GetTextureType() const { return textureType; }
  void SetTextureType(::TextureType value) { textureType = value; }
  RawImage* Picture() const { return image ? image : node.Get<RawImage>(); }  // also of one that never showed

  void LoadTexture();
  void UnloadTexture();
  void Clear();

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { UnloadTexture(); }
  static void Blank(Node& node);

 private:
  Routine ShowWhenLoaded();

  Maybe<RawImage> image{this, "image"};  // else that of the same node
  Setting<::TextureType> textureType{this, "textureType", ::TextureType::None};
  Setting<std::string> firstName{this, "textureName"};  // a template may name the picture, and code another one
  std::string textureName, resUrl;
  bool holdsPicture = false;
};
extern template ClassInfo& ClassInfo::Of<TextureKit>();
