namespace Sdk;

/// <summary>The program around the game. The game calls it by method name; it answers through the game manager's methods.</summary>
public interface IHost
{
    /// <summary>Calls a method and gives back what it returns, if anything.</summary>
    /// <exception cref="MissingMethodException">This host has no such method.</exception>
    object? Call(string method, params object[] args);

    /// <summary>As <see cref="Call"/>, on a new object of one of the host's classes.</summary>
    /// <exception cref="MissingMethodException">This host has no such class or method.</exception>
    object? CallOnNew(string className, string method, params object[] args);

    /// <summary>
    /// As <see cref="Call"/>, on the object that a static field of one of the host's classes holds; an empty field gives null.
    /// </summary>
    /// <exception cref="MissingMethodException">This host has no such class or method.</exception>
    object? CallOnField(string className, string field, string method, params object[] args);
}
