/*
 * Offers heroes for a mission and returns the chosen crew through a callback. It works on its own
 * copy of the crew, so closing it without confirming leaves the page's crew as it was. The owner
 * calls OpenSelectPannel for each choice, as this sets the heroes, limit, selectors and callback
 * anew.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Dropdown.h"
#include "features/expeditions/Expedition.h"

// Picks the heroes for a mission from those who may go.
class ExpeditionSelectHeroPannel : public Component {
 public:
  using Crew = Expedition::Crew;
  using Confirmed = Callback<void(const Crew&)>;  // in the order in which they were chosen

  void OnCreate() override;
  void OpenSelectPannel(const Crew& allHeros, Crew chosen, int maxNum, HeroSelectors (*selectorsFor)(const Heroes&),
                        Confirmed confirmed);
  // Fills the visible rows with current hero data, but does not filter or sort again.
  void Refresh() { scroll.Refresh(); }  // those who are listed
  void Close() { node.SetActive(false); }

 private:
  // The entry is what goes back to the caller; the hero, never null in _allHeros, is what filters
  // and orders judge.
  struct Candidate {
    Crew::value_type entry;
    std::shared_ptr<HeroData> hero;
  };

  void ShowSelectors();
  void ShowList();
  bool Fits(const HeroData& hero) const;
  bool IsChosen(const msg::NewExpeditionHero& hero) const;
  void OnSelectHero(const Crew::value_type& hero);
  void OnConfirm();

  UiList<Dropdown> filters{this, "filters", 2};
  Ui<Dropdown> order{this, "order"};
  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Node> NoHero{this, "NoHero"};
  Ui<Text> chosenNum{this, "chosenNum"};
  Ui<Button> closePicker{this, "closePicker", &ExpeditionSelectHeroPannel::Close};
  Ui<Button> confirmBtn{this, "confirmBtn", &ExpeditionSelectHeroPannel::OnConfirm};

  std::vector<Candidate> _allHeros;
  Crew _selectHeros;
  int _maxNum = 0;
  // The dropdown filters[i] stands for selectors.filters[i], and its value is an index into that.
  HeroSelectors selectors;
  Confirmed callback;
};
