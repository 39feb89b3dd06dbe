#pragma once
#include "engine/text/Text.h"
#include "features/copies/chapters/ChapterPageParam.h"

// One star of an episode, with what earns it.
class StarConditionCell : public Component {
 public:
  void SetData(const std::string& desc) { conditionDesc = desc; }
  void SetLit(bool isLit) { starOn.SetActive(isLit); }
  // Lit; with sparks, and a word to the page, where it was dark before.
  void PlayEffectStar(int EpisodeId, const ChapterPageParam::Stars& starIsPass, int i);

 private:
  Ui<Text> conditionDesc{this, "conditionDesc"};
  Ui<Node> starOn{this, "starOn"}, starOff{this, "starOff"};
};
extern template ClassInfo& ClassInfo::Of<StarConditionCell>();
