/*
 * Starts the game with the debug tools, whose settings come from the environment.
 */
#include "App/Program.h"
#include "Game/Assembly/DebugTools.h"

int main(int argumentCount, char** arguments)
{
    return App::Main(argumentCount, arguments,
                     [] { return Game::StartGame(Game::WithDebugTools(Game::DebugSettings::FromEnvironment())); });
}
