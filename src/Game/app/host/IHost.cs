namespace Sdk;

/// <summary>The program around the game. The game calls it by method name; it answers through the game manager's methods.</summary>
public interface IHost
{
    /// <summary>Calls a method and gives back what it returns, if anything.</summary>
    /// <exception cref="MissingMethodException">This host has no such method.</exception>
    object? Call(string method, params object[] args);
}
