using SDL;

namespace Desktop;

/// <summary>Gives each finger on the screen a small number from 1 on; the mouse is 0.</summary>
public sealed class Fingers
{
    private readonly SDL_FingerID?[] heldFingers = new SDL_FingerID?[10];

    /// <summary>Gives a finger that touches the screen its number; 0 when ten are there already.</summary>
    public int TakeNumber(SDL_FingerID id)
    {
        var number = Find(id);
        if (number > 0)
            return number;
        var freeIndex = Array.IndexOf(heldFingers, null);
        if (freeIndex >= 0)
            heldFingers[freeIndex] = id;
        return freeIndex + 1;
    }

    /// <summary>The finger's number, or 0 when it is not on the screen.</summary>
    public int Find(SDL_FingerID id) => Array.IndexOf(heldFingers, id) + 1;

    /// <summary>Frees the number of a finger that has left the screen, and returns it.</summary>
    public int FreeNumber(SDL_FingerID id)
    {
        var number = Find(id);
        if (number > 0)
            heldFingers[number - 1] = null;
        return number;
    }

    /// <summary>Frees the numbers of all fingers, and returns them.</summary>
    public IEnumerable<int> FreeAll()
    {
        for (var i = 0; i < heldFingers.Length; i++)
            if (heldFingers[i] is { } id)
                yield return FreeNumber(id);
    }
}
