namespace Game.Core;

/// <summary>Called before each change on the disk that must not end half done. A test stops the game there, as if it were killed.</summary>
public sealed class DiskSteps
{
    public Action? BeforeChange { get; set; }

    public static void Next() => Singletons.Get<DiskSteps>().BeforeChange?.Invoke();
}
