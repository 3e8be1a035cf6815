using Common;

namespace Com.Core.UI;

/// <summary>Bare nodes that scripts take, know by a number and give back.</summary>
public sealed partial class UIEmptyObjectCreator
{
    private const int Kept = 50;
    private const float Life = 30;

    private readonly SimpleTimerGOPool<EmptyNode> pool = new(Kept, inWindows: true);

    public UIEmptyObjectCreator() => pool.SetMaxLife(Life);

    public void Tick(float delta) => pool.Tick(delta);
}

/// <summary>Marks a node that has nothing of its own.</summary>
public sealed class EmptyNode : Component;
