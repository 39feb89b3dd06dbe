#pragma once
#include "engine/drawing/Surface.h"
#include "engine/templates/Ui.h"

// The fog of war as a picture over a rectangle of the world: its red is how thick the fog lies. Its rim never clears.
class FoWTextureManager : public Component {
 public:
  static constexpr const char* FOWKEYWORD = "FOG_OF_WAR_ON";
  static FoWTextureManager* Instance() { return instance; }

  void LoadTexture();  // the stored one, else a fresh one
  void CreateFoWTexture();
  void EncodeTexture() const;
  void ResetFogOfWar();
  void SetFogOfWarAlpha(Vec3 worldPosition, float radius, float fogNewAlpha);  // a step towards it, for each frame
  void ResetFogOfWarAlpha(Vec3 worldPosition, float radius);

  Setting<Vec3> fogOfWarCenter{this, "fogOfWarCenter"}, fogOfWarSize{this, "fogOfWarSize"};
  std::shared_ptr<Surface> fogOfWarTexture;
  void OnCreate() override;

 private:
  struct Texel {
    int x, y;  // from the bottom left
  };
  std::optional<Texel> TexelAt(Vec3 worldPosition) const;
  uint8_t& FogAt(Texel texel) const { return fogOfWarTexture->At(texel.x, fogOfWarTexture->height - 1 - texel.y).r; }
  void Blend(Texel center, float radius, uint8_t target, float part);
  std::string FilePath() const;

  static inline Handle<FoWTextureManager> instance;
  Setting<int> FogOfWarTextureSize{this, "FogOfWarTextureSize", 512};
  Setting<std::string> FoWTextureId{this, "FoWTextureId", "abc"};
};
