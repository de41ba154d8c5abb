#pragma once

// Makes the classes known that the packets and content of several games name.
void RegisterGamesCommonTypes();
