using System.Numerics;
using Engine.Drawing;
using Game.Battle;

namespace Screens.Tribe;

/// <summary>
/// The hunters at work behind a window: the hero alone against what lives in the player's chapter, which never runs out. It is a real
/// battle, so it ends before another one begins.
/// </summary>
public sealed partial class HuntingUICtrl : Component
{
    private const int FirstRoom = 1, Shielded = 90_000;
    private const int maxCount = 8, BirthEffect = 3500023, Helps = 4003;
    private const int Width = 9, Depth = 9;
    private const string Rests = "Game/Goods/huntrest";

    private static readonly Vector3 restsAt = new(-0.55f, 0.035f, 1.43f);

    [View] private RectTransform window = null!;
    [View] private Label HuntingText = null!;

    private SparringGround? ground;
    private Sequence? seq;

    public bool bChildShow { get; private set; }

    public void Show(bool value)
    {
        if (value == bChildShow)
            return;
        bChildShow = value;
        GameNode.m_UIMain.SceneObject.FindDeep("Sky")?.SetActive(!value); // what lies below all windows shows
        if (value)
            Init();
        else
            DeInit();
    }

    protected override void OnDestroy() => Show(false);

    private void Init()
    {
        var journey = Save.RunData.GetMaxWeeks(Station.Story);
        var tables = Tables;
        var stage = Math.Clamp(Save.RunData.GetWeeksInfo(Station.Story, journey).CurStage,
            1, tables.Stage_Level_stagechapter.GetWeekMaxChapter(Station.Story, journey));
        ground = SparringGround.Open(GameRandom.Range(1, int.MaxValue),
            tables.Stage_Level_stagechapter.GetBeanByChapter(stage)?.GetStyle(FirstRoom) ?? RoomLooks.First,
            isHunting: true);
        var hero = ground.AddHero<EntityUIHero>(0, 0);
        hero.m_EntityData.ExcuteAttributes("FindTargetPercent% - 30");
        GameLogic.SendBuff(hero, Helps, 1, 0);
        InitCamera();
        if (ReadRanMonsterData(journey, stage) is { Count: > 0 } monsters)
            seq = Tweens.New().Call(() => AutoCreateMonster(monsters)).Wait(3).Loop();
    }

    /// <summary>Those that the hero meets this time. While his ground is being rebuilt he has a rest.</summary>
    private List<int>? ReadRanMonsterData(int journey, int stage)
    {
        var rests = Save.GetBuildData(Building.HuntingGround).LevelUpTime > 0;
        HuntingText.Text = Text(rests ? "暂停狩猎" : "自动狩猎中...");
        if (rests)
        {
            Singletons.Get<Templates>().Make(Rests, ground!.SceneObject).Transform.LocalPosition = restsAt;
            return null;
        }

        var waves = GameLogic.Hold.BattleData.GetMonsterIds(Station.Story, journey, stage, FirstRoom);
        return waves is { Length: > 0 }
            ? Tables.Level_monsterMain.GetMonsterData(waves[GameRandom.Range(0, waves.Length)], false)?.mList
            : null;
    }

    private void DeInit()
    {
        seq?.Kill();
        if (ground.Exists())
            ground.Close();
        ground = null;
        CameraControlM.Instance.CameraFollow = true;
        SoundManager.Instance?.PlayBackgroundMusic(BackgroundMusicType.eMain);
    }

    /// <summary>Puts the middle of the room into the middle of the window.</summary>
    private void InitCamera()
    {
        var rig = CameraControlM.Instance;
        var view = Singletons.Get<WorldCamera>();
        var screen = Singletons.Get<UiScreen>().Size;
        rig.CameraFollow = false;
        rig.CameraPositionZero();
        view.HalfHeight = view.RestHalfHeight;
        rig.SetCameraPosition(-view.ToGround(new Vector2(0.5f, window.Position.Y / screen.Y + 0.5f)));
    }

    private void AutoCreateMonster(List<int> monsters)
    {
        if (GameLogic.Release.Entity.GetActiveEntityCount() >= maxCount)
            return;
        for (var count = GameRandom.Range(3, maxCount); count > 0; count--)
        {
            var id = monsters[GameRandom.Range(0, monsters.Count)];
            var x = GameRandom.Range(0, Width) - Width / 2;
            var z = GameRandom.Range(0, Depth) - Depth / 2;
            Tweens.New().With(this).Wait(GameRandom.Range(0f, 1f)).Call(() => Birth(x, z))
                .Wait(0.4f).Call(() => CreateEntity(id > Shielded ? id - Shielded : id, x, z));
        }
    }

    private void Birth(int x, int z)
    {
        if (bChildShow)
            GameLogic.PlayEffect(BirthEffect, new Vector3(x, 0, z));
    }

    private void CreateEntity([IdOf("Character_Char")] int id, int x, int z)
    {
        if (bChildShow && ground?.Add(id, x, z) is { } monster)
            monster.OnMonsterDead += static caught => caught.RanPlayGet();
    }
}
