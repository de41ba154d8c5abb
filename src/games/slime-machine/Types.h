#pragma once

// Makes the slime machine's classes known by name, after those of the libraries that it uses.
void RegisterSlimeMachineTypes();
