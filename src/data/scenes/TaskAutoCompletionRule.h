#pragma once

// How far a task is done by itself, once the player has begun it.
struct TaskAutoCompletionRule {
  bool AutoAcceptTask = true, AutoHandOverTask = true, AutoFinishTaskTarget = true;
  bool AutoCompleteLoopTasks = false;  // goes on with the next task of its loop
  bool OnlySelectedTask = true;        // goes on with no other task
  bool SkipPlotSequences = false, AutoEnterTaskFight = false, AutoSelectDialogOption = false;

  static const TaskAutoCompletionRule DefaultRule, DailyTaskRule, TeamTaskRule, UnionTaskRule, VoyageAdventureRule;
};

inline constexpr TaskAutoCompletionRule TaskAutoCompletionRule::DefaultRule{};
inline constexpr TaskAutoCompletionRule TaskAutoCompletionRule::DailyTaskRule{.AutoCompleteLoopTasks = true,
                                                                              .OnlySelectedTask = false,
                                                                              .SkipPlotSequences = true,
                                                                              .AutoEnterTaskFight = true,
                                                                              .AutoSelectDialogOption = true};
inline constexpr TaskAutoCompletionRule TaskAutoCompletionRule::TeamTaskRule = DailyTaskRule;
inline constexpr TaskAutoCompletionRule TaskAutoCompletionRule::UnionTaskRule = DailyTaskRule;
inline constexpr TaskAutoCompletionRule TaskAutoCompletionRule::VoyageAdventureRule = DailyTaskRule;
