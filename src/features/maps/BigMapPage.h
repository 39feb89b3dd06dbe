/*
 * Declares the map page and the row of its list. ShowScene sets the scene's fields, which the
 * drawing, dragging and frame code then read. The two view buttons switch isCanDrag, and a press
 * on a row goes back to the page through the callback given to Show.
 */
#pragma once
#include "features/maps/MapDrag.h"
#include "scene/minimap/AMMiniMap.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

class GameObj;
struct TableSceneClient;

// Somebody or something of the scene that the player can walk to.
class BigMapEntityListItem : public Component {
 public:
  void Show(const GameObj& object, Callback<void()> choose);

 private:
  // Show sets the callback, so it has to run before a press.
  void Press() { choose(); }

  Ui<Text> nameLabel{this, "nameLabel"};
  Ui<GroupSpriteKit> iconImage{this, "iconImage"};
  Ui<Button> button{this, "button", &BigMapEntityListItem::Press};
  Callback<void()> choose;
};

// The chart of the scene with all that stands in it. `OpenPage("BigMapPage", sceneId)` shows another scene, and offers
// to sail there.
class BigMapPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  // Doesn't repeat DoOpen's event registration or its return to the whole map.
  void DoReopen() override { ShowScene(); }
  void DoClose(bool immediately) override;
  void OnFrame() override;

  void OnClickMapMax();
  void OnClickMapLocal();
  void OnWorldMapButtonClick();
  void StartCountDown();

 private:
  void ShowScene();
  void ShowLabels(int lineId, int sceneType);
  void UpdateBigMapData();
  void SetMapBg(const std::string& name);
  void ShowPicture(std::shared_ptr<const Surface> picture);
  void RefreshEntityList();
  void AddIcon(const GameObj& object);
  void AddUnitsOfMode();
  void ShowList(std::vector<GameObj*> objects);
  void OnClickEntityItem(GameObj* object);
  // The id is ignored: setting out closes the page whichever scene it shows.
  void OnKraGoToSea(int /*sceneId*/) { Close(); }
  void ShowOwnPlace();
  void OnPointerDown(Vec2 point);
  void OnDragMap(Vec2 point);

  Ui<MapDrag> mapArea{this, "mapArea"};
  Ui<AMMiniMap> bigmap{this, "bigmap"};
  Ui<Text> locationLabel{this, "locationLabel"}, posLabel{this, "posLabel"};
  Ui<UGUIScrollView> entityListScrollView{this, "entityListScrollView"};
  Ui<Button> worldMapButton{this, "worldMapButton", &BigMapPage::OnWorldMapButtonClick};
  // Shares its handler with worldMapButton, but appears only when the page was asked for the very
  // scene the player is in.
  Ui<Button> btnSeaArea{this, "btnSeaArea", &BigMapPage::OnWorldMapButtonClick};
  Ui<Button> btnTrans{this, "btnTrans", &BigMapPage::StartCountDown};
  Ui<Button> wholeBtn{this, "wholeBtn", &BigMapPage::OnClickMapMax};
  Ui<Button> nearBtn{this, "nearBtn", &BigMapPage::OnClickMapLocal};

  // The picture shown or being loaded, empty for none, and the coloured line text that ends
  // posLabel.
  std::string _bgImageName, lineText;
  // The table row of sceneId, or null if it has none.
  const TableSceneClient* sceneClientData = nullptr;
  int sceneId = 0;
  bool isCurrSceneMap = true;
  bool isCanDrag = false;  // it shows what is around the player
  // Pivot and pointer at the last press, from which OnDragMap measures.
  Vec2 startPivot, startTouchPos;
};
