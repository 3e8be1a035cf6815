using Common;

namespace Com.Core.UI;

/// <summary>Empty nodes for scripts, which take them by a number and give them back.</summary>
public sealed partial class UIEmptyObjectCreator
{
    private const int MaxKept = 50;
    private const float LifeSeconds = 30;

    private readonly SimpleTimerGOPool<EmptyNode> pool = new(MaxKept, inWindows: true);

    public UIEmptyObjectCreator() => pool.SetMaxLife(LifeSeconds);

    public void Tick(float delta) => pool.Tick(delta);
}

/// <summary>Marks an empty node.</summary>
public sealed class EmptyNode : Component;
