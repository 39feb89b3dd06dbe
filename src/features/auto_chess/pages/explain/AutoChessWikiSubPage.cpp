/*
 * Fills the rules page with the paragraphs of the chosen tab, in place of those of the tab before.
 */
#include "features/auto_chess/pages/explain/AutoChessWikiSubPage.h"

static Class<AutoChessWikiSubPage> autoChessWikiSubPageEntry{"AutoChessWikiSubPage"};

void AutoChessWikiSubPage::OpenTab(int index) {
  static constexpr const char* texts[] = {
      "ACExplainPageWikiSubPageRuleTabContent",  "ACExplainPageWikiSubPageRoundTabContent",
      "ACExplainPageWikiSubPageLevelTabContent", "ACExplainPageWikiSubPageCoinTabContent",
      "ACExplainPageWikiSubPageHeroTabContent",  "ACExplainPageWikiSubPageHeroShopTabContent"};
  if (index < 0 || index >= tabs.Count()) return;
  shown = index;
  // The loop runs over a vector of its own, so destroying children can't upset the walk.
  for (Node* old : std::vector(contentRoot->Children())) Destroy(old);
  // A tab beyond the six texts would show the first one.
  ExplainPageLine::AddAll(paragraphTemplate, contentRoot, T(texts[index < std::ssize(texts) ? index : 0]));
}
