#pragma once
#include <string>

// Adverts that ask the player to share a page. `args` is JSON: "url", "title", "description", "img", and for a choice
// "tip_title", "tip_desc" and the lists "button" and "button_text".
namespace AdvertShare {
void Offer(const std::string& args);
void OfferChoice(const std::string& args);
}
