/*
 * Starts the game without adding the debug tools.
 */
#include "App/Program.h"
#include "Game/Assembly/StartGame.h"

int main(int argumentCount, char** arguments)
{
    return App::Main(argumentCount, arguments, [] { return Game::StartGame(); });
}
