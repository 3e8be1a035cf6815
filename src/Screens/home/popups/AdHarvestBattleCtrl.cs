using Game.Battle;

namespace Screens.Home;

/// <summary>
/// The hero gathers: a small fight that never ends, for behind the window of
/// the harvest. It is a real battle, so it ends before another one begins.
/// </summary>
public sealed class AdHarvestBattleCtrl : Component
{
    private const float HeroX = -3.3f, MonsterX = 6.8f, Lowest = -1.5f, Highest = 2, Pause = 0.5f;
    private const int Most = 3;

    private static readonly int[] entityids = [3115, 3116, 3117];

    private SparringGround? ground;
    private Sequence? seqPool;

    [ForScripts]
    public void Init()
    {
        ground = SparringGround.Open(GameRandom.Range(1, int.MaxValue), isHunting: true);
        var hero = ground.AddHero<EntityUIHero>(HeroX, 0);
        hero.SetCollider(false);
        hero.ShowHP(false);
        seqPool = Tweens.New().Call(CreateMonster).Wait(Pause).Loop();
    }

    public void DeInit()
    {
        seqPool?.Kill();
        if (ground.Exists())
            ground.Close();
        ground = null;
    }

    protected override void OnDestroy() => DeInit();

    private void CreateMonster()
    {
        if (GameLogic.Release.Entity.GetActiveEntityCount() <= Most)
            ground?.Add(entityids[GameLogic.Random(0, entityids.Length)], MonsterX, GameLogic.Random(Lowest, Highest))?.ShowHP(false);
    }
}
