#include "features/maps/MapItemButton.h"

#include "engine/templates/Class.h"
#include "framework/config/GameConfig.h"
#include "tables/Positions.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static Class<MapItemButton> mapItemButtonEntry{"MapItemButton"};

void MapItemButton::SetData(const MapInfo& info, const msg::Ref<msg::WorldMap>& server, Callback<void(int)> onChoose) {
  mapInfo = info;
  serverInfo = server;
  choose = std::move(onChoose);
  title = std::string(info.worldMap->mapName);
  ShowPicture(*icon, TextureType::WORLDMAP, IsLimited() ? "notDoIt" : info.worldMap->mapIcon);
  const Vec3 place = CommonMethod::GetPosition(info.worldMap->pos);
  node.rect->SetAnchored({place.x, place.y});
  SetPoint(false);
  SetIsOpen(server && server->open && !IsLimited(), IsLimited());
}

bool MapItemButton::IsLimited() const { return Region() > TableConfig::worldMapCloseIndex; }

void MapItemButton::SetIsOpen(bool isOpen, bool isLimited) {
  lockObj.SetActive(!isOpen && GameConfig::AuditTag != 1);
  if (!isOpen) title = "?";
  const Color closed = isLimited ? Color::white.WithAlpha(249 / 255.f) : Color32(111, 111, 111);
  if (RawImage* picture = icon->Picture()) picture->SetColor(isOpen ? Color::white : closed);
}

void MapItemButton::ItemButtonClick() {
  if (!serverInfo) return;
  if (IsLimited()) return Tip(T("worldMapNotOpen"));
  if (serverInfo->open) {
    choose(Region());
  } else {
    Tip(serverInfo->message);
  }
}
