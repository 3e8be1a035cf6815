using System.Numerics;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Ui;
using Qel.Util;
using static Game.Ui.WindowID;

namespace Desktop.Drive;

/// <summary>
/// Plays a battle with one thumb: stands and shoots, steps away from what comes near, takes what lies in the room, and goes on
/// through the first door. In a window it takes the first thing on offer.
/// </summary>
/// <param name="glanceSeconds">
/// How many seconds pass between two looks at what comes near: 0 for a good player, more for a beginner. Below 0 the hero evades
/// nothing, and for the first minute of a fight he stands still as long as his shots hit.
/// </param>
public sealed partial class Bot(Hands hands, float glanceSeconds)
{
    private const float ThinkSeconds = 0.1f;

    /// <summary>A hero whose shots miss stands for this long, then walks towards a foe for as long, and so on.</summary>
    private const float BoredSeconds = 1.5f;

    /// <summary>How long the hero comes no nearer to a goal, or misses, before he tries another place.</summary>
    private const float LostSeconds = 8;

    /// <summary>How long a hero who evades nothing may miss before he tries another place.</summary>
    private const float StubbornSeconds = 16;

    private const float MaxStandSeconds = 60;
    private const float LongFightSeconds = 45;
    private const int PatienceThoughts = 10;

    /// <summary>In a long fight lost health counts as a hit only above this part of the hero's attack: a poison takes less.</summary>
    private const float ScratchRatio = 0.2f;

    /// <summary>From how far the hero shoots.</summary>
    private const float Range = 9;

    /// <summary>How many cells the fire of the hero's own bombs reaches along their row and column.</summary>
    private const int BombRange = 5;

    /// <summary>How near bodies may come.</summary>
    private const float BodyRange = 2.2f;

    /// <summary>How near shots may come that would hit.</summary>
    private const float ShotRange = 3;

    /// <summary>A shot that would pass by the hero's middle at less than this distance hits.</summary>
    private const float ShotWidth = 0.8f;

    /// <summary>How near he stays to what lies where it will burst, or to the mark of a blow from above.</summary>
    private const float MarkRange = 1.8f;

    private const float ArrivedDistance = 0.4f;
    private const float TouchDistance = 1;

    /// <summary>The buttons that the bot presses in the windows of a battle. Notices come first, for they lie over all others.</summary>
    private static readonly (WindowID Window, string Button)[] choices =
    [
        (WindowID_PopWindowOne, "Button_Sure"), (WindowID_PopWindow, "Button_Sure"),
        (WindowID_LevelUp, "mSureBtn"), (WindowID_GetSkillList, "Button_Click"),
        (WindowID_GetSkillList, "GodLevelBtn"), (WindowID_GetSkillList, "Button_Continue"),
        (WindowID_SaiJiExtraSkill, "Button_Click"), (WindowID_SaiJiExtraSkill, "GodLevelBtn"),
        (WindowID_SaiJiExtraSkill, "Button_Continue"), (WindowID_XuanZeShiZhuangUI, "CloseBtn"),
        (WindowID_BattleReborn, "Button_Close"), (WindowID_HellBox, "startBtn"), (WindowID_EventGodSpring, "Button_Close"),
        (WindowID_RemoveSkill, "RemoveBtn"), (WindowID_RemoveSkill, "chooseBtn"),
        (WindowID_WonderfulFightInfo, "Button_Start"), (WindowID_WonderfulFightInfo, "btn_self"),
        (WindowID_WonderfulFightInfo, "Button_State03Confirm1"), (WindowID_WonderfulFightInfo, "Button_State03Confirm2"),
        (WindowID_WonderfulFightInfo, "Button_State04Confirm2"),
        (WindowID_EventBlackShop, "Button_Close"), (WindowID_EventGodWish, "Button_Close"),
        (WindowID_EventAngel, "buttonok1"), (WindowID_EventDemon, "buttoncancel"),
        (WindowID_GameTurnTable, "Button_Start"), (WindowID_EventChect1, "Button_Start"),
        (WindowID_EventFirstGold, "Button_Start"), (WindowID_EventAdTurnTable, "Button_Ad"),
        (WindowID_EventRewardTurn, "Button_Close"),
        (WindowID_GameThree, "buttonlist[1]"), (WindowID_EventFirstShop, "Button_Close"),
        (WindowID_LuckDraw, "SureBtn"), (WindowID_EventZhongShi, "Button"),
        (WindowID_MagicLampWish, "mSureBtn"), (WindowID_ChooseSkill, "stopButton"), (WindowID_GetSkill, "Button_Continue"),
    ];

    private readonly Scene scene = Singletons.Get<Scene>();
    private readonly EntityBase? firstHero = GameLogic.Self;
    private readonly HashSet<Sleeper> visited = [];
    private Dictionary<SceneObject, Vector3> shotPositions = [];
    private List<SceneObject> visibleObjects = [];
    private double lastSearchTime = -1;
    private ScrollCircle? stick;
    private long foesHealth;
    private double lastHitTime;
    private double lastSightTime = GameTime.RealNow;
    private double lastLookTime;
    private double fightStartTime = GameTime.RealNow;
    private Vector2 evasion;
    private Vector3 lastPosition;
    private Vector3 postTarget;
    private Vector3 lastGoal;
    private Vector3? post;
    private Vector3? detourPoint;
    private float minDistance = float.MaxValue;
    private double lastProgressTime;
    private int stillThoughtCount;
    private int foeCount;
    private int triedPostCount;
    private int detourCount;

    private static EntityManager Fighters => GameLogic.Release.Entity;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private static bool CanHurtFoes => GameLogic.Hold.BattleData.Challenge_AttackEnable() || LaysBombs;

    /// <summary>
    /// Some dares are lost by the first hit. The hero then looks up twice as often, steps into no wall, and takes no risk in order to hit.
    /// </summary>
    private static bool MayNotBeHit => GameLogic.Hold.BattleData.Challenge_Has<ChallengeCondition201>();

    private static bool LaysBombs => GameLogic.Hold.BattleData.Challenge_BombermanEnable();

    /// <summary>Whether the bot is still in the battle that it began in, and is to look up as often.</summary>
    public bool PlaysOn(float newGlanceSeconds) => firstHero is not null && firstHero == GameLogic.Self && newGlanceSeconds == glanceSeconds;

    /// <summary>Plays until the battle is over, a god asks which pet shall learn, or the time has passed.</summary>
    public IEnumerable<float> Play(float seconds)
    {
        try
        {
            var endTime = GameTime.RealNow + seconds;
            while (GameTime.RealNow < endTime && !WindowUI.IsWindowOpened(WindowID_GameOver)
                && !WindowUI.IsWindowOpened(WindowID_BabyTalent))
            {
                if (FindButton() is { } button)
                {
                    hands.Release();
                    foreach (var wait in hands.Tap(button, isHasty: true))
                        yield return wait;
                }
                else if (FindStick() is { } foundStick && !UpdateStanding())
                {
                    hands.Pull(foundStick, ChooseDirection());
                }
                else
                {
                    // The stick is away; it gets a new touch when it is back.
                    hands.Release();
                }

                yield return ThinkSeconds;
            }
        }
        finally
        {
            hands.Release(); // also when the run ends before the battle
        }
    }

    /// <summary>
    /// Counts for how many thoughts the hero has stood still. True now and then while he does not move: the stick then gets a new touch.
    /// </summary>
    private bool UpdateStanding()
    {
        var here = GameLogic.Self?.Transform.Position ?? default;
        stillThoughtCount = here == lastPosition ? stillThoughtCount + 1 : 0;
        lastPosition = here;
        return stillThoughtCount % PatienceThoughts == PatienceThoughts - 1;
    }

    private static SceneObject? FindButton()
    {
        foreach (var (window, name) in choices)
        {
            if (!WindowUI.IsWindowOpened(window) || WindowUI.GetView(window) is not { } view)
                continue;
            if (view.FindDeep(name) is not { ActiveInHierarchy: true } first)
                continue;
            if (IsOffered(first))
                return first;
            // The first of several may be out of reach.
            var buttons = new List<ButtonCtrl>();
            view.GetComponentsInChildren(buttons);
            if (buttons.Find(other => other.SceneObject.Name == name && IsOffered(other.SceneObject)) is { } next)
                return next.SceneObject;
        }

        return null;
    }

    private static bool IsOffered(SceneObject button) =>
        button.GetComponent<ButtonCtrl>() is not ({ Enabled: false } or { IsUsable: false })
        && Singletons.Get<Pointers>().Reaches(button) && Singletons.Get<Pointers>().TakesPress(Nodes.Centre(button));

    private IStick? FindStick()
    {
        if (stick is not { IsRunning: true })
            stick = GetVisibleObjects().Select(static o => o.GetComponent<ScrollCircle>())
                .FirstOrDefault(static s => s is { IsRunning: true });
        return stick;
    }

    /// <summary>The active objects of the scene. There are thousands, so they are collected only once for each thought.</summary>
    private List<SceneObject> GetVisibleObjects()
    {
        if (lastSearchTime != GameTime.RealNow)
        {
            lastSearchTime = GameTime.RealNow;
            visibleObjects = [.. scene.Objects.Where(static o => o.ActiveInHierarchy)];
        }

        return visibleObjects;
    }

    /// <summary>How the stick has to be held now; 0 to stand.</summary>
    private Vector2 ChooseDirection()
    {
        if (GameLogic.Self is not { } hero)
            return default;
        var here = hero.Transform.Position;
        var enemies = Fighters.GetEntities().Where(e => e.Exists() && !e.GetIsDead() && e.GetCanHitted()).ToList();
        if (enemies.Count == 0 && Fighters.GetActiveEntityCount() == 0)
        {
            fightStartTime = GameTime.RealNow;
            return FindGoal() is { } goal ? DirectionTo(here, ChooseWaypoint(here, goal)) : default;
        }

        if (glanceSeconds >= 0 && (FindShelter(here, enemies) ?? FindUnmarkedCell(here)) is { } shelter)
            return Vector3.Distance(shelter, here) > ArrivedDistance ? DirectionTo(here, shelter) : default;
        return ChooseFightDirection(hero, here, enemies);
    }

    private Vector2 ChooseFightDirection(EntityBase hero, Vector3 here, List<EntityBase> enemies)
    {
        // Some dares allow no attack: then nobody is worth a step towards him.
        if (!CanHurtFoes)
        {
            LookAround(here, enemies);
            return evasion;
        }

        // Some monsters call others without end. In a long fight the hero therefore goes for the oldest one, and small losses of its
        // health, which skills cause from afar, do not count as hits.
        var isLongFight = GameTime.RealNow - fightStartTime > LongFightSeconds;
        var targets = isLongFight ? enemies[..Math.Min(1, enemies.Count)] : enemies;
        var nearest = targets.MinBy(e => Vector3.Distance(e.Transform.Position, here))?.Transform.Position;
        UpdatePost(targets, nearest, isLongFight ? ScratchRatio * hero.m_EntityData.GetAttackBase() : 0);
        // Even such a hero walks after a while: a monster behind a stone could call others for ever.
        if (glanceSeconds < 0 && post is null && GameTime.RealNow - fightStartTime < MaxStandSeconds)
            return default;
        if (post is { } position && Vector3.Distance(position, here) > ArrivedDistance)
            return DirectionTo(here, position);
        LookAround(here, post is null ? enemies : []);
        if (evasion.Length() > 0.2f)
            return StandsInDanger() ? default : evasion;
        if (targets.Exists(enemy => GameLogic.GetCanHit(hero, enemy)))
            lastSightTime = GameTime.RealNow;
        if (post is not null || nearest is not { } foe)
            return default;
        return IsTooFar(here, foe) ? DirectionTo(here, foe) : default;
    }

    /// <summary>Chooses a way out of danger, as often as the hero glances. Who only stands evades nothing, even at a post.</summary>
    private void LookAround(Vector3 here, List<EntityBase> enemies)
    {
        var secondsBetweenLooks = MayNotBeHit ? glanceSeconds / 2 : glanceSeconds;
        if (glanceSeconds < 0 || GameTime.RealNow < lastLookTime + secondsBetweenLooks)
            return;
        evasion = Evade(here, enemies);
        lastLookTime = GameTime.RealNow;
    }

    /// <summary>Whether the hero stands and shoots in spite of the danger: one who only flees never hits.</summary>
    private bool StandsInDanger()
    {
        var idle = GameTime.RealNow - lastHitTime;
        return !MayNotBeHit && idle > 2 * BoredSeconds && idle % (2 * BoredSeconds) < BoredSeconds;
    }

    /// <summary>
    /// Whether the hero has to come nearer to a foe: the foe is out of range, no foe was in his line of fire for a while, or he has
    /// missed for so long that he takes some steps forward.
    /// </summary>
    private bool IsTooFar(Vector3 here, Vector3 foe)
    {
        var isBored = !MayNotBeHit && (GameTime.RealNow - lastHitTime) % (2 * BoredSeconds) > BoredSeconds;
        var seesNobody = GameTime.RealNow - lastSightTime > BoredSeconds;
        return isBored || seesNobody || Vector3.Distance(foe, here) > Range;
    }

    /// <summary>
    /// Chooses a post, a place to shoot from, for a hero who has missed for long. If he misses from there too, he gets another one.
    /// </summary>
    /// <param name="scratch">Lost health up to this much doesn't count as a hit.</param>
    private void UpdatePost(List<EntityBase> enemies, Vector3? nearest, float scratch)
    {
        if (enemies.Count != foeCount)
        {
            foeCount = enemies.Count;
            triedPostCount = 0;
            post = null;
        }

        var healthBefore = foesHealth;
        var healthNow = enemies.Sum(e => e.m_EntityData.CurrentHP);
        foesHealth = healthNow;
        if (Math.Abs(healthNow - healthBefore) > scratch)
        {
            lastHitTime = GameTime.RealNow;
        }
        else if (GameTime.RealNow - lastHitTime > MaxMissSeconds() && nearest is { } foe)
        {
            post = FindPost(foe, triedPostCount);
            triedPostCount++;
            postTarget = foe;
            lastHitTime = GameTime.RealNow;
        }

        // The post is given up once the foe has moved away from it.
        if (post is { } position && nearest is { } foePosition && Vector3.Distance(position, foePosition) > Range
            && Vector3.Distance(postTarget, foePosition) > TouchDistance)
            post = null;
    }

    /// <summary>How many seconds without a hit pass before the hero gets another post.</summary>
    private float MaxMissSeconds()
    {
        if (glanceSeconds < 0)
            return StubbornSeconds;
        // Who lays bombs has to choose their place: they reach less far than shots, and only along rows and columns.
        return post is null && !LaysBombs ? LostSeconds : LostSeconds / 2;
    }

    /// <summary>A free place from which the hero can hit a foe. Places just out of the foe's reach come first.</summary>
    /// <param name="triedCount">How many posts have been tried in vain.</param>
    private static Vector3? FindPost(Vector3 foe, int triedCount)
    {
        var freePositions = Map.GetEmptyPositionList().Select(Map.GetWorldPosition).ToList();
        var openPositions = freePositions.Where(position => LaysBombs ? BombReaches(position, foe) : ShotReaches(position, foe))
            .OrderBy(position => MathF.Abs(Vector3.Distance(position, foe) - BodyRange - 1)).ToList();
        var positions = openPositions.Count > 0 ? openPositions : freePositions;
        return positions.Count > 0 ? positions[triedCount % positions.Count] : null;
    }

    private static bool BombReaches(Vector3 from, Vector3 to)
    {
        var bomb = Map.GetRoomXY(from);
        var foe = Map.GetRoomXY(to);
        var across = Math.Abs(bomb.x - foe.x);
        var along = Math.Abs(bomb.y - foe.y);
        return Math.Min(across, along) == 0 && Math.Max(across, along) <= BombRange;
    }

    private static bool ShotReaches(Vector3 from, Vector3 to) => Vector3.Distance(from, to) < Range && IsOpen(from, to);

    private static bool IsOpen(Vector3 from, Vector3 to)
    {
        const int Steps = 24;
        for (var i = 1; i < Steps; i++)
            if (GameLogic.Release.Path.grid.getItem(Vector3.Lerp(from, to, (float)i / Steps)) is { isWall: true })
                return false;
        return true;
    }

    /// <summary>The direction away from bodies and out of the way of shots, and rather to the middle than into a corner.</summary>
    private Vector2 Evade(Vector3 here, List<EntityBase> enemies)
    {
        var away = Vector2.Zero;
        foreach (var enemy in enemies)
            away += PushAway(here, enemy.Transform.Position, BodyRange);
        var newPositions = new Dictionary<SceneObject, Vector3>();
        foreach (var shot in GetVisibleObjects())
            if (shot.GetComponent<BulletBase>() is Laser { m_Entity.IsSelf: false } beam)
            {
                away += StepOutOf(beam, here);
            }
            else if (shot.GetComponent<BulletBase>() is { m_Entity.IsSelf: false })
            {
                newPositions[shot] = shot.Transform.Position;
                if (shotPositions.TryGetValue(shot, out var lastShotPosition))
                    away += Dodge(here, shot.Transform.Position, shot.Transform.Position - lastShotPosition);
            }

        shotPositions = newPositions;
        return away == default ? default : Vector2.Normalize(away - new Vector2(here.X, here.Z) * 0.08f);
    }

    /// <summary>Evades the part of a beam just before him as he would evade a shot.</summary>
    private static Vector2 StepOutOf(Laser beam, Vector3 here)
    {
        const float Before = 0.5f;
        var start = beam.m_Entity!.position;
        var direction = Utils.GetDirection(beam.bulletAngle);
        var distance = Vector3.Dot(here - start, direction);
        return distance > Before ? Dodge(here, start + direction * (distance - Before), direction) : default;
    }

    /// <summary>A step to the side of a shot that would hit, or away from one that stays where it is; 0 when it flies past.</summary>
    private static Vector2 Dodge(Vector3 here, Vector3 shot, Vector3 flight)
    {
        var gap = new Vector2(here.X - shot.X, here.Z - shot.Z);
        var direction = new Vector2(flight.X, flight.Z);
        if (direction.Length() < 0.01f)
            return PushAway(here, shot, MarkRange);
        if (gap.Length() > ShotRange || Vector2.Dot(gap, direction) <= 0)
            return default;
        direction = Vector2.Normalize(direction);
        var side = new Vector2(-direction.Y, direction.X);
        var miss = Vector2.Dot(gap, side);
        if (MathF.Abs(miss) > ShotWidth)
            return default;
        var aside = miss < 0 ? -side : side;
        return MayNotBeHit && IsBlocked(here, aside) ? -aside : aside;
    }

    /// <summary>Whether a step would end at a stone or at the wall of the room.</summary>
    private static bool IsBlocked(Vector3 here, Vector2 step)
    {
        const float MaxFromCell = 1;
        var next = here + new Vector3(step.X, 0, step.Y);
        var (x, y) = Map.GetRoomXY(next);
        return GameLogic.Release.Path.grid.getItem(next).isWall || Vector3.Distance(Map.GetWorldPosition(x, y), next) > MaxFromCell;
    }

    private static Vector2 PushAway(Vector3 here, Vector3 from, float range)
    {
        const float Near = 0.1f;
        var gap = new Vector2(here.X - from.X, here.Z - from.Z);
        // An enemy at the hero's own place gives no direction, so he goes to the side with more room.
        if (gap.Length() < Near)
            gap = new(here.X > 0 ? -Near : Near, 0);
        var distance = gap.Length();
        return distance < range ? gap / distance * (1 - distance / range) : default;
    }
}
