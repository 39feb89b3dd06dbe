#pragma once
#include "local_servers/fights/Referee.h"

// Whom the sample player fights. Who is named comes, with neighbours, and is met at home:
//   StartFight(server, {.foes = Band(FoeNamed(monster.name), monster.level), ...});
namespace sample {
enum Ground { Beach = 1, Deck, Reef, Ice, Grotto, Rampart };  // rows of TableSceneFight
enum class Waters { PalmShore, WreckersCoast, WhalersBay, AmberSea, Deep, Stormrock };

// Of five heroes as they were hired. A fight that asks for some power has foes of that level, so its page tells the
// truth.
int PowerOfCrew(int level);
int LevelOfCrew(int power);
// Of each hero, so that whoever shows more power is stronger in a fight, too.
double MightOf(double power, int level);
double MightOfCrew(double power, int level);

int FoeNamed(std::string_view name);           // or shown in that picture: their row of TableHero
int LevelAgainst(const Side& own, int level);  // or higher, so that they are not gone at the first blow
// Later waves are led by the captain of those waters. Another company brings other neighbours.
Side Band(int leader, int level = 25, int waves = 1, int company = 0);
Side BandOf(Waters waters, int which, int level = 25, int waves = 1);  // led by its people in turn
Side Beast(int heroId, int level, int bossId = 0);                     // one alone, as strong as a crew
}
