#pragma once

// Makes known which of our records stands for which of the server's. Once, before the first message is read.
void registerRecords();
