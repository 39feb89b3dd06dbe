/*
 * Shows the background that a table names for a hero. The prefab is copied under this node on
 * first use and cached by name, then merely switched on.
 */
#include "features/heroes/stage/UIFormationHeroBackGroundComponent.h"

#include "base/Find.h"
#include "common/UICommonMethod.h"
#include "tables/TableHeroFormationBackGround.h"
#include "ui/pages/Page.h"
#include "ui/widgets/CopyCreated.h"

static Class<UIFormationHeroBackGroundComponent> heroBackGroundEntry{"UIFormationHeroBackGroundComponent"};

bool UIFormationHeroBackGroundComponent::GetURBackGroundObject(int heroId) {
  // All go dark first, so a hero without a background is left with none.
  for (Node* background : node.Children()) background->SetActive(false);
  const auto* row = First(tableHeroFormationBackGroundDao.GetByOneIndex(heroId));
  auto* page = node.GetAbove<Page>();
  if (!row || row->backGround.empty() || !page) return false;

  const std::string name(row->backGround);
  Handle<Node> background = urBackGroundCache.GetOr(name, nullptr);
  if (!background) {
    const auto source = page->GetAssetBundleImmediately("restobundle/Prefab/FormationBackGround/" + name);
    // A failure is not cached, so the next call tries again.
    if (!source) return false;
    background = CopyCreated(*source, &node);
    urBackGroundCache.Set(name, background);
  }
  background->SetActive(true);
  return true;
}

void UIFormationHeroBackGroundComponent::ReleaseURBackGround() {
  UICommonMethod::DestroyAllChildren(&node);
  // The cached handles belong to the nodes just destroyed, so they have to go too.
  urBackGroundCache.Clear();
}
