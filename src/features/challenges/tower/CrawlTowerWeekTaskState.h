#pragma once

// How far a task of the week is, as the server counts it.
enum CrawlTowerWeekTaskState : int { WeekTask_STATE_BEGIN, WeekTask_STATE_REWARD, WeekTask_STATE_DONE };
