#pragma once

namespace msg {
struct SCBlessWater;
struct SCGetBlessReward;
struct SCGetBlessTreeReward;
}

// What the players around a blessing tree see while somebody blesses it, waters it, or opens the boxes around it.
struct EffectOnBlessSuccess {
  static void BeginEffect();  // the player has blessed their own tree
};
struct OwnerEyeOnClickBoxAward {
  static void OnClickBox(const msg::SCGetBlessReward& data);
};
struct VisitorEyeOnClickBoxAward {
  static void OnClickBox(const msg::SCGetBlessTreeReward& data);
};
struct VisitorEyeOnSomeoneWater {
  static void OnSelfWater(const msg::SCBlessWater& water);
};
struct SomeoneWaters {
  static void OnWater(const msg::SCBlessWater& water);  // another one does
};
struct VisitorOnBless {
  static void OnBless();  // the tree's owner blesses it
};
