namespace Desktop;

/// <summary>Servers that start while the window opens. If the window cannot open, they end before their folder is deleted.</summary>
public sealed class ComingServer : IDisposable
{
    private readonly Func<IDisposable> waitUntilReady;
    private readonly Action giveUp;
    private bool isHandedOver;

    private ComingServer(Func<IDisposable> waitUntilReady, Action giveUp)
    {
        this.waitUntilReady = waitUntilReady;
        this.giveUp = giveUp;
    }

    /// <param name="prepare">Prepares the opened server for this game.</param>
    public static ComingServer Start<T>(Func<T> open, Func<T, IDisposable> prepare)
        where T : IDisposable
    {
        var opening = Task.Run(open);
        return new(() => prepare(opening.GetAwaiter().GetResult()), () =>
        {
            // Waits without throwing: the player is told what stopped the game, not that its servers failed as well.
            if (Task.WhenAny(opening).GetAwaiter().GetResult().IsCompletedSuccessfully)
                opening.Result.Dispose();
        });
    }

    /// <summary>Waits until the servers run. From now on the caller has to dispose of them.</summary>
    public IDisposable WaitUntilReady()
    {
        isHandedOver = true;
        return waitUntilReady();
    }

    public void Dispose()
    {
        if (!isHandedOver)
            giveUp();
    }
}
