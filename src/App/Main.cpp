#include "App/Program.h"
#include "Game/Boot/StartGame.h"

int main(int argumentCount, char** arguments)
{
    return App::Main(argumentCount, arguments, [] { return Game::StartGame(); });
}
