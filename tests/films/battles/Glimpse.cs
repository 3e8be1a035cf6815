namespace Films;

/// <summary>Something that was there for a moment only, between two states that stayed.</summary>
/// <param name="Thing">The path of a node, or the name of a creature.</param>
/// <param name="What">What was seen of it.</param>
/// <param name="Frames">For how long.</param>
/// <param name="Age">How many frames ago it has begun.</param>
public sealed record Glimpse(string Thing, string What, int Frames, int Age);
