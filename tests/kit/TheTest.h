#pragma once

class Play;
Play& TheTest();  // the one that runs, for what helps tests of every kind
