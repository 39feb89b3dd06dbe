/*
 * Draws the effects that cover the whole picture. `OnDrawCamera` is the common way in: it makes
 * sure of a material, then hands over to the `Draw` of the kind, which writes its values into the
 * material and blits. With no material the picture is copied as it is, so the screen still gets an
 * image.
 */
#include "render/post_effects/CameraEffectAsset.h"

#include "base/Clock.h"

static DataAsset<FastBloomAsset> fastBloomAssetEntry{"FastBloomAsset"};
static DataAsset<FrostAsset> frostAssetEntry{"FrostAsset"};
static DataAsset<MotionBlurAsset> motionBlurAssetEntry{"MotionBlurAsset"};

void CameraEffectAsset::AfterLoad() {
  if (!shader) return Log::Info("Shader is null");
  // The material is kept from picture to picture and built anew only when the shader is another
  // one, as it can be after `CopyFrom`.
  if (!material || material->Shader() != shader) material = std::make_shared<Material>(shader);
}

void CameraEffectAsset::OnDrawCamera(RenderTexture& source, RenderTexture& destination) {
  AfterLoad();
  if (material) return Draw(source, destination, *material);
  Log::Info("material is null in {}.", kind);
  Blit(source, destination);
}

void FastBloomAsset::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  material.SetVector("_ThresholdParams", {1, -threshold, 0, 0});
  material.SetNumber("_Spread", blurSize);
  material.SetNumber("_BloomIntensity", intensity);
  // A source of 1920x1080 starts at 480x270. With `blurIterations` 2 it is halved once to 240x135
  // and doubled back; with 1 or less both loops are skipped.
  BlitChain chain(source, source.width / 4, source.height / 4, &material, 0);
  chain.Halve(blurIterations - 1, material, 1).Double(blurIterations - 1, material, 1);
  material.SetTexture("_BloomTex", chain.picture);
  Blit(source, destination, &material, 3);
}

void FrostAsset::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  // The defaults give 0.1 + (0.5 - 0.1) * 0.5 = 0.3. The outer clamp is for a `min` or `max`
  // outside 0 to 1.
  material.SetNumber("_BlendAmount", std::clamp(std::lerp(min, max, std::clamp(frostAmount, 0.f, 1.f)), 0.f, 1.f));
  material.SetNumber("_EdgeSharpness", edgeSharpness);
  material.SetNumber("_SeeThroughness", seeThrougnness);
  material.SetNumber("_Distortion", distortion);
  material.SetNumber("_Speed", speed);
  material.SetTexture("_BlendTex", frostTex);
  material.SetTexture("_BumpMap", frostNormal);
  Blit(source, destination, &material);
}

void MotionBlurAsset::Draw(RenderTexture& source, RenderTexture& destination, Material& material) {
  // Time counts from the first picture drawn, not from when the effect was chosen.
  if (!beginTime) beginTime = TheClock().unscaledTime;
  // A `lastTime` of 0 is over at once, so the picture is then only copied.
  if (lastTime >= 0 && TheClock().unscaledTime - *beginTime >= lastTime) return Blit(source, destination);
  material.SetNumber("_OffsetFactor", offset * 0.01f);
  material.SetNumber("_CenterX", centerX);
  material.SetNumber("_CenterY", centerY);
  material.SetNumber("_IterationNumber", float(iterationNumber));
  material.SetNumber("_SampleStrength", sampleStrength);
  material.SetTexture("_BlurTex", BlitChain(source, source.width / 4, source.height / 4, &material, 0).picture);
  Blit(source, destination, &material, 1);
}
