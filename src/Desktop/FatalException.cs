namespace Desktop;

/// <summary>The game cannot start or go on, for a reason that the player can do something about. Its message is all they see.</summary>
public sealed class FatalException(string message) : Exception(message);
