namespace Desktop;

/// <summary>The servers start while the window opens. If that fails, they still end before their folder goes.</summary>
public sealed class ComingServer : IDisposable
{
    private readonly Func<IDisposable> reach;
    private readonly Action giveUp;
    private bool isReached;

    private ComingServer(Func<IDisposable> reach, Action giveUp) => (this.reach, this.giveUp) = (reach, giveUp);

    /// <param name="greet">Readies what has opened for this game.</param>
    public static ComingServer Start<T>(Func<T> open, Func<T, IDisposable> greet)
        where T : IDisposable
    {
        var opening = Task.Run(open);
        return new(() => greet(opening.GetAwaiter().GetResult()), () =>
        {
            // What stopped the game is told, not what the servers say besides.
            if (Task.WhenAny(opening).GetAwaiter().GetResult().IsCompletedSuccessfully)
                opening.Result.Dispose();
        });
    }

    /// <summary>Waits until they are there. From now on the caller ends them.</summary>
    public IDisposable Reach()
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
