/*
 * Switches on whichever of the two nodes fits the type and replays the tweens. None switches both
 * off and replays nothing, and hiding is just that call.
 */
#pragma once
#include "ui/tweens/TweenerCtrl.h"

// The white or black flash that hides a cut.
class UIQiejingMgr : public Component {
 public:
  enum class QIE_JING_TYPE { None, Qiejing_bai, Qiejing_hei };

  void PlayQiejing(QIE_JING_TYPE type) {
    qiejing_bai.SetActive(type == QIE_JING_TYPE::Qiejing_bai);
    qiejing_hei.SetActive(type == QIE_JING_TYPE::Qiejing_hei);
    if (type != QIE_JING_TYPE::None) TweenerCtrl::Replay(node);
  }
  void HideQiejing() { PlayQiejing(QIE_JING_TYPE::None); }

 private:
  Ui<Node> qiejing_bai{this, "qiejing_bai"}, qiejing_hei{this, "qiejing_hei"};
};
