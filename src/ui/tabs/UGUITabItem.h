#pragma once
#include "engine/templates/Ui.h"

// Tells the list that it stands in which of its tabs was clicked.
class UGUITabItem : public Component {
 public:
  void InitData(int position, int key, Callback<void(int index)> call);
  void OnClickTab() { callback(index); }

  int cacheKey = 0, index = 0;

 private:
  Callback<void(int index)> callback;
};
