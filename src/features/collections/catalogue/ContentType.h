#pragma once

// The categories of the catalogue, numbered as the server's DexAchiType.
enum class ContentType {
  ALL,
  CHARACTER,
  CHARACTER_GROUP,
  SHIP,
  TITLE,
  EQUIPMENT,
  FORMATION,
  PLOT_COMBINITION,
  PLOT_CHARACTER,
  FASHION,
  HeroActionPictorial,
  PERSONALITY,
  MemoryPhoto,
  Medal,
  FightScene,
  MaxType
};

// Sets to be gathered together. The catalogue leaves them to the page of the heroes.
constexpr bool IsSetOfHeroes(ContentType type) {
  return type == ContentType::CHARACTER_GROUP || type == ContentType::PLOT_COMBINITION ||
         type == ContentType::PLOT_CHARACTER;
}

// Of an entry, or of one of its targets.
enum class ActiveStateType {
  TO_ACTIVATE,        // its condition is met: the player may activate it
  ACTIVE,             // has been activated
  UNABLE_TO_ACTIVATE  // its condition is not met
};

// What can be activated comes first, and what has been comes last.
constexpr int Order(ActiveStateType state) {
  return state == ActiveStateType::TO_ACTIVATE ? 0 : state == ActiveStateType::ACTIVE ? 2 : 1;
}
