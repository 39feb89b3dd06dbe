#pragma once
#include "engine/lists/ScrollView.h"

// Passes drags on a part of a row to the list around it, if they begin with enough of a movement:
//   auto& relay = row.node.Add<DragScrollRect>();  relay.DragScroll = &list;  relay.YMinDelta = 4;
class DragScrollRect : public Component {
 public:
  Maybe<ScrollView> DragScroll{this, "DragScroll"};
  Setting<float> XMinDelta{this, "XMinDelta"}, YMinDelta{this, "YMinDelta"};

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 protected:
  bool isDraging = false;

 private:
  bool CheckDelta(const PointerEvent& event) const;
  bool m_canInvoke = false;  // this drag is passed on
};
extern template ClassInfo& ClassInfo::Of<DragScrollRect>();
