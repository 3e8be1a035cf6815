using ClientLogic;
using Engine;
using Game.Battle;

namespace Desktop.Gallery;

/// <summary>Pieces that need a fight, which begins anew with each of them.</summary>
public abstract class FightHall : IHall
{
    private SparringGround? ground;

    public abstract string Name { get; }

    public abstract IEnumerable<string> Paths { get; }

    [ForScripts]
    public virtual IReadOnlyList<int> PictureFrames => [25];

    public void Show(string path, SceneObject stand) => GameTable.Instance.CacheConfig(() =>
    {
        if (!stand.Exists())
            return;
        ground = SparringGround.Open(seed: 1);
        Begin(path, ground, stand);
    });

    public void Leave()
    {
        if (ground.Exists())
            ground.Close();
        ground = null;
    }

    protected abstract void Begin(string path, SparringGround ground, SceneObject stand);
}
