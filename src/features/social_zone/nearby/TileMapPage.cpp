/*
 * Ties the map to the markers on it: each movement places the markers anew, and each rest asks the
 * server for the players in that area. The answer arrives as an event, which DoOpen listens for
 * before its first request goes out.
 */
#include "features/social_zone/nearby/TileMapPage.h"

#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"

static PageClass<TileMapPage> tileMapPageEntry{"TileMapPage"};

static constexpr int defaultZoom = 13;

void TileMapPage::OnCreate() {
  personRoot->Follow(*tileDrag);
  tileDrag->onMoved = {personRoot.Get(), &TileMapPersonRoot::PlaceAll};
  tileDrag->onRested = {this, &TileMapPage::RefreshNearPerson};
}

void TileMapPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_TESSALY_NearPerson, &TileMapPage::OnNearPersons);
  OnClickJumpMe();
}

void TileMapPage::OnClickJumpMe() {
  personRoot->ReleaseDict();
  tileDrag->Show(TileMapPersonRoot::MyLat, defaultZoom);
}

void TileMapPage::RefreshNearPerson() {
  constexpr Vec2 searched{900, 500};
  // Another level starts with an empty map, while dragging on the same one adds to the players
  // already found.
  if (std::exchange(lastZoom, tileDrag->Zoom()) != tileDrag->Zoom()) personRoot->ReleaseDict();
  const auto& [northWest, southEast] = tileDrag->InView(searched);
  // The corners go south-west, north-west, south-east, north-east, longitude first.
  SocialZoneManager::Instance().SendGetNearPerson(
      {northWest.Longitude, southEast.Latitude}, {northWest.Longitude, northWest.Latitude},
      {southEast.Longitude, southEast.Latitude}, {southEast.Longitude, northWest.Latitude});
}

// The address of the map's pictures comes with the login, which the first request may have brought about.
void TileMapPage::OnNearPersons(const std::vector<msg::Ref<msg::SCNearPerson>>& found) {
  personRoot->Add(found);
  tileDrag->Refresh();
}
