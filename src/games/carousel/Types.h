#pragma once

// Makes the classes that the carousel's packet and content name known.
void RegisterSpinnertextTypes();
