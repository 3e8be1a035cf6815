using System.Numerics;
using Engine.Drawing;
using Game.Battle;

namespace Screens.Tribe;

/// <summary>
/// Shows the hunt behind a window: the hero fights the monsters of the player's chapter, of which more and more come. It is a real battle,
/// so it has to be ended before another one begins.
/// </summary>
public sealed partial class HuntingUICtrl : Component, ILateUpdate
{
    private const int FirstRoom = 1;

    /// <summary>How much higher the id of a monster with a shield is than that of the same monster without one.</summary>
    private const int ShieldedIdOffset = 90_000;

    private const int MinWaveSize = 3, MaxMonsters = 8;
    private const int BirthEffect = 3500023;
    private const float MaxDelaySeconds = 1, BirthSeconds = 0.4f, PauseSeconds = 2;
    private const int HelpingBuff = 4003;
    private const int Width = 9, GroundDepth = 9;

    /// <summary>The camp at which the hero rests while the hunting ground is being rebuilt.</summary>
    private const string RestView = "Game/Goods/huntrest";

    private static readonly Vector3 restPosition = new(-0.55f, 0.035f, 1.43f);

    [View] private RectTransform window = null!;
    [View] private Label HuntingText = null!;

    private readonly WorldCamera view = Singletons.Get<WorldCamera>();
    private SparringGround? ground;
    private Sequence? waves;

    /// <summary>The shape of the picture for which the view stands where it does.</summary>
    private float placedAspect;

    public bool bChildShow { get; private set; }

    public void Show(bool isShown)
    {
        if (isShown == bChildShow)
            return;
        bChildShow = isShown;
        GameNode.m_UIMain.SceneObject.FindDeep("Sky")?.SetActive(!isShown); // without it, the ground shows below the windows
        if (isShown)
            Init();
        else
            DeInit();
    }

    void ILateUpdate.LateUpdate()
    {
        if (ground.Exists() && view.Aspect != placedAspect)
            InitCamera();
    }

    protected override void OnDestroy() => Show(false);

    private void Init()
    {
        var journey = Save.RunData.GetMaxWeeks(Station.Story);
        var stage = Math.Max(1, HuntRules.ChapterOf(Tables, Save.RunData));
        var look = Tables.Stage_Level_stagechapter.GetBeanByChapter(stage)?.GetStyle(FirstRoom) ?? RoomLooks.FirstLook;
        ground = SparringGround.Open(GameRandom.Range(1, int.MaxValue), look, isHunting: true);
        var hero = ground.AddHero<EntityUIHero>(x: 0, z: 0);
        hero.m_EntityData.ExcuteAttributes("FindTargetPercent% - 30");
        hero.KeepBuff(this, HelpingBuff, level: 1, isActive: true); // no monster ends the hunt, however long the player watches
        hero.OnMonsterDead += static caught => caught.RanPlayGet();
        InitCamera();
        var rests = Save.GetBuildData(Building.HuntingGround).LevelUpTime > 0;
        HuntingText.Text = Text(rests ? "暂停狩猎" : "自动狩猎中...");
        if (rests)
            Singletons.Get<Templates>().Make(RestView, ground.SceneObject).Transform.LocalPosition = restPosition;
        else if (DrawMonsters(journey, stage) is { Count: > 0 } monsters)
            CreateWave(monsters);
    }

    /// <summary>Chooses a group of the chapter's monsters.</summary>
    private static List<int>? DrawMonsters(int journey, int stage)
    {
        var groups = GameLogic.Hold.BattleData.GetMonsterIds(Station.Story, journey, stage, FirstRoom);
        return groups is { Length: > 0 }
            ? Tables.Level_monsterMain.GetMonsterData(groups[GameRandom.Range(0, groups.Length)], update: false)?.mList
            : null;
    }

    private void DeInit()
    {
        waves?.Kill();
        if (ground.Exists())
            ground.Close();
        ground = null;
        CameraControlM.CameraFollow = true;
        SoundManager.Instance?.ReturnToHomeMusic();
    }

    /// <summary>Puts the middle of the room into the middle of the window.</summary>
    private void InitCamera()
    {
        var rig = CameraControlM.Instance;
        var screen = Singletons.Get<UiScreen>();
        screen.UpdateLayout();
        placedAspect = view.Aspect;
        CameraControlM.CameraFollow = false;
        rig.DeInit(); // otherwise the move that every new room begins would take the view away again
        rig.CameraPositionZero();
        view.HalfWidth = view.RestHalfWidth;
        rig.SetCameraPosition(-view.ToGround(new Vector2(0.5f, window.Position.Y / screen.Height + 0.5f)));
    }

    /// <summary>Lets some monsters come one after the other, unless there are many already, and goes on with the next ones.</summary>
    private void CreateWave(List<int> monsters)
    {
        waves = Tweens.New();
        var isCrowded = GameLogic.Release.Entity.GetActiveEntityCount() >= MaxMonsters;
        for (var count = isCrowded ? 0 : GameRandom.Range(MinWaveSize, MaxMonsters); count > 0; count--)
        {
            var id = monsters[GameRandom.Range(0, monsters.Count)];
            var x = GameRandom.Range(0, Width) - Width / 2;
            var z = GameRandom.Range(0, GroundDepth) - GroundDepth / 2;
            waves.Wait(GameRandom.Range(0f, MaxDelaySeconds)).Call(() => GameLogic.PlayEffect(BirthEffect, new Vector3(x, 0, z)))
                .Wait(BirthSeconds).Call(() => ground?.Add(id > ShieldedIdOffset ? id - ShieldedIdOffset : id, x, z));
        }

        waves.Wait(PauseSeconds).Call(() => CreateWave(monsters));
    }
}
