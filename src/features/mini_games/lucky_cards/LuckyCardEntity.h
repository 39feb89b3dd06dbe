#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"
#include "framework/effects/CommonEffect.h"
#include "render/tweeners/ArtTweens.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct ItemBase;
}

// A card on the dealer's table. It lies face down until it is turned.
class LuckyCardEntity : public Component {
 public:
  void Deal(float delay);
  void SetCardContent(const msg::ItemBase& reward, bool isDouble);
  void Flip();
  void Unload();  // face down and blank

  Setting<int> index{this, "index"};

 private:
  void InstantiateParticle(CommonEffectResId effect);

  Ui<ArtTweenPosition> rootTweenPosition{this, "root"};
  Ui<ArtTweenScale> rootTweenScale{this, "root"};
  Ui<ArtTweenRotation> rootTweenRotation{this, "root"};
  Ui<ArtTweenPosition> parentTweenPosition{this, "parent"};
  Ui<ArtTweenRotation> parentTweenRotation{this, "parent"};
  Ui<Plate> face{this, "face"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> textMesh{this, "textMesh"}, rewardsNumTextMesh{this, "rewardsNumTextMesh"};
  Ui<Node> doubleMark{this, "doubleMark"};

  int quality = 0;  // of what it shows
  std::shared_ptr<CommonEffect> rareEffect;
};
