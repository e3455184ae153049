/*
 * Starts the yard as a program of its own, passing StartYard to App::Main.
 */
#include "App/Program.h"
#include "Yard.h"

int main(int argumentCount, char** arguments)
{
    return App::Main(argumentCount, arguments, App::StartYard);
}
