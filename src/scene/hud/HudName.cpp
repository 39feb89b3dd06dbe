/*
 * Draws a name and switches what lies behind it: a plain frame, an atlas picture with an optional
 * effect, or a refine effect. The text should be set before the sign, since the width is measured
 * at the moment of each call and is not followed later. The id of the running effect is kept, so
 * that the same effect is not started twice and can be cleared by that id.
 */
#include "scene/hud/HudName.h"

#include "data/common/Platforms.h"
#include "data/common/Texts.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "queries/TableEquipRefineBlo.h"
#include "scene/hud/HudSprite.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/texts/UGUIOutline.h"

static Class<HudName> hudNameEntry{"HudName"};

static Color NameColor(std::string_view hex) {
  // "#FFCC00" and "FFCC00" both end as "FFCC00FF", which is opaque; eight digits keep their own
  // alpha.
  if (hex.starts_with('#')) hex.remove_prefix(1);
  return CommonMethod::HexToColor(fmt::format("{}{}", hex, hex.size() == 6 ? "FF" : ""));
}

// Players choose their names, so the label knows no tags.
void HudName::SetMainText(const std::string& text, std::string_view hex) {
  nameText = text;
  nameText->SetColor(NameColor(hex));
  length = CommonMethod::GetStrBytesLength(text);
  constexpr float margin = 28;
  for (Rect* behind : {plainFrame.Get(), refineMasterEffect.Get()}) {
    behind->SetSizeDelta({Width() + margin, behind->SizeDelta().y});
  }
}

void HudName::SetOutLine(std::string_view hex) {
  nameText->node.GetOrAdd<UGUIOutline>().SetEffectColor(NameColor(hex));
}

float HudName::Width() const { return nameText->PreferredWidth(); }

void HudName::SetNameFrame(std::string_view spriteName, int newEffectID, const Vec3& pos) {
  plainFrame.SetActive(!nameFrameRenderer->SetSpriteName(spriteName));
  nameFrameRenderer->node.SetLocalPosition(pos);
  if (newEffectID == effectID) return;
  ClearEffect();
  // Stored before playing, so that a repeated call with the same id returns above and leaves the
  // effect running. Zero only clears.
  if ((effectID = newEffectID) == 0) return;
  // The callback holds a handle and not the node, so it does nothing if the node has gone by then.
  UIEffectManager::PlayEffectImmediate(effectID, effectRoot, [root = Handle<Node>(effectRoot.Get())](auto&&...) {
    if (root) root->SetLayerBelow(layers::Default);
  });
}

void HudName::ClearEffect() {
  if (effectID != 0) UIEffectManager::ClearUIEffectByResId(std::exchange(effectID, 0), effectRoot);
}

void HudName::SetNameFrameVisiable(bool visible) {
  nameFrameRenderer.SetActive(visible);
  // This also resets the id to 0, so the next SetNameFrame starts the effect anew, even with the
  // same id.
  if (!visible) ClearEffect();
  if (isHaveEffect) refineMasterEffect.SetActive(!visible);
}

void HudName::SetRefineMasterEffect(int refineMasterId) {
  const auto* master = TableEquipRefineBlo::GetRefineMaster(refineMasterId);
  isHaveEffect = master && master->nameBkType > 0;
  // The refine effect gives way to the atlas frame; the two never show together from here.
  refineMasterEffect.SetActive(isHaveEffect && !nameFrameRenderer->node.Active());
}

void HudName::SetBlueVipSign(bool isBlueVip) {
  blueVipSign.SetActive(isBlueVip && CommonMethod::GetQQGameSwitch());
  // With a name 100 wide and a sign 20 wide, x becomes -60: half of both widths, to the left.
  blueVipSign->SetAnchored({-(Width() + blueVipSign->Size().x) / 2, blueVipSign->Anchored().y});
}
