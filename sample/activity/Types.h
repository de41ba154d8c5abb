#pragma once

// Makes the sample activity's components known by name, and those of the libraries that it uses.
void RegisterSampleActivityTypes();
