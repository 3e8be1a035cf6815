using Game.Battle;

namespace Screens.Home;

/// <summary>
/// Shows the hero at work behind the window of the harvest: a small fight that never ends. It is a real battle, so it has to be ended
/// before another one begins.
/// </summary>
public sealed class AdHarvestBattleCtrl : Component
{
    private const float HeroX = -3.3f, MonsterX = 6.8f, MinMonsterY = -1.5f, MaxMonsterY = 2;
    private const float PauseSeconds = 0.5f;
    private const int MaxEntities = 3;

    private static readonly int[] monsterIds = [3115, 3116, 3117];

    private SparringGround? ground;
    private Sequence? arrivals;

    [ForScripts]
    public void Init()
    {
        ground = SparringGround.Open(GameRandom.Range(1, int.MaxValue), isHunting: true);
        var hero = ground.AddHero<EntityUIHero>(HeroX, z: 0);
        hero.SetCollider(false);
        hero.ShowHP(false);
        arrivals = Tweens.New().Call(CreateMonster).Wait(PauseSeconds).Loop();
    }

    public void DeInit()
    {
        arrivals?.Kill();
        if (ground.Exists())
            ground.Close();
        ground = null;
    }

    protected override void OnDestroy() => DeInit();

    private void CreateMonster()
    {
        if (ground is null || GameLogic.Release.Entity.GetActiveEntityCount() > MaxEntities)
            return;
        var id = monsterIds[GameLogic.Random(0, monsterIds.Length)];
        var y = GameLogic.Random(MinMonsterY, MaxMonsterY);
        ground.Add(id, MonsterX, y)?.ShowHP(false);
    }
}
