namespace Game.Core;

/// <summary>Lists of those who wait for an answer.</summary>
public static class WaitingList
{
    /// <summary>
    /// Takes out one after the other, so that each is answered once. An answer may bring others, or let some go who then hear nothing.
    /// </summary>
    public static IEnumerable<T> TakeOut<T>(this List<T> waiting)
    {
        while (waiting.Count > 0)
        {
            var next = waiting[0];
            waiting.RemoveAt(0);
            yield return next;
        }
    }
}
