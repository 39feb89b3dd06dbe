/*
 * Collects the players found on the map and shows a cell for each. Add merges an answer into
 * `people`, rebuilds the cells, then restores the selection and the positions; PlaceAll alone is
 * enough when only the map has moved.
 */
#include "features/social_zone/nearby/TileMapPersonRoot.h"

#include "data/player/PlayerData.h"
#include "features/social_zone/SocialZoneManager.h"
#include "queries/TableHeroBlo.h"

static Class<TileMapPersonCell> tileMapPersonCellEntry{"TileMapPersonCell"};
static Class<TileMapPersonRoot> tileMapPersonRootEntry{"TileMapPersonRoot"};

void TileMapPersonCell::Show(const msg::Ref<msg::SCNearPerson>& person) {
  data = person;
  // An unknown hero leaves the picture as it was.
  if (const auto* hero = TableHeroBlo::GetTableHero(data->userInfo->headPicIndex)) head = hero->heroPaint;
  const bool isNeighbour = data->userInfo->gameServerID == Me().serverId;
  same.SetActive(isNeighbour);
  nosame.SetActive(!isNeighbour);
}

LatLon TileMapPersonCell::Place() const { return {data->location[0], data->location[1]}; }

void TileMapPersonRoot::Add(const std::vector<msg::Ref<msg::SCNearPerson>>& found) {
  for (const auto& person : found) {
    const auto isSame = [&](const auto& known) { return known->userInfo->userId == person->userInfo->userId; };
    // Place reads two numbers, so a shorter location is dropped here. Overlapping searches return
    // the same players again, hence the test by id.
    if (person->location.size() >= 2 && std::ranges::none_of(people, isSame)) people.push_back(person);
  }
  mapPerson.Show(people, [this](TileMapPersonCell& cell, const auto& person) {
    cell.onPress = {this, &TileMapPersonRoot::OnPress};
    cell.Show(person);
  });
  // The cells may now stand for other players, so their marks are set anew.
  SetSelect(curSelectPlayer);
  PlaceAll();
}

void TileMapPersonRoot::ReleaseDict() {
  people.clear();
  curSelectPlayer = 0;
  // Adds nobody, but makes the cells follow the emptied list.
  Add({});
}

void TileMapPersonRoot::PlaceAll() {
  if (!map) return;
  my->rect->SetAnchored(map->PlaceOf(MyLat));
  for (const auto& cell : mapPerson.Shown()) cell->node.rect->SetAnchored(map->PlaceOf(cell->Place()));
}

void TileMapPersonRoot::SetSelect(int64_t playerId) {
  curSelectPlayer = playerId;
  for (const auto& cell : mapPerson.Shown()) cell->SetSelect(cell->PlayerId() == playerId);
}

void TileMapPersonRoot::OnPress(int64_t playerId) {
  SetSelect(playerId);
  SocialZoneManager::Instance().OpenPlayerMenuByUserId(playerId);
}
