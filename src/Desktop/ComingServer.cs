namespace Desktop;

/// <summary>Servers that start while the window opens. If the window fails to, they still end before their folder is deleted.</summary>
public sealed class ComingServer : IDisposable
{
    private readonly Func<IDisposable> reach;
    private readonly Action giveUp;
    private bool isReached;

    private ComingServer(Func<IDisposable> reach, Action giveUp)
    {
        this.reach = reach;
        this.giveUp = giveUp;
    }

    /// <param name="greet">Prepares the opened server for this game.</param>
    public static ComingServer Start<T>(Func<T> open, Func<T, IDisposable> greet)
        where T : IDisposable
    {
        var opening = Task.Run(open);
        return new(() => greet(opening.GetAwaiter().GetResult()), () =>
        {
            // Waits without throwing: the player is told what stopped the game, not that its servers failed as well.
            if (Task.WhenAny(opening).GetAwaiter().GetResult().IsCompletedSuccessfully)
                opening.Result.Dispose();
        });
    }

    /// <summary>Waits until the servers run. From now on the caller has to dispose of them.</summary>
    public IDisposable WaitUntilReady()
    {
        isReached = true;
        return reach();
    }

    public void Dispose()
    {
        if (!isReached)
            giveUp();
    }
}
