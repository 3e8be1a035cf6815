using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Two doors in each ordinary room. The hero walks in at one and out at the other, which makes him stronger until the next room. Upgrades
/// let the doors draw monsters in, and kill them.
/// </summary>
public sealed class SkillAlone1021044 : SkillAloneBase
{
    private const int MindYourFingersSkill = 1021046, PassBuff = 1021053;
    private const int DoorsEffect = 10009150, VortexEffect = 10009151;
    private const int CellsFromMiddle = 3;
    private const float MinDistance = 14, HideDelaySeconds = 0.1f;

    private readonly List<string> givenAttributes = [];
    private readonly SceneObject?[] vortices = new SceneObject?[2];
    private SkillAlone1021045? draughtyDoors;
    private SkillAlone1021046? mindYourFingers;
    private TeleportingDoorCtrl? teleportingDoorCtrl;
    private Sequence? reopeningTimer;

    private float CooldownSeconds => draughtyDoors?.CD >= 1 ? draughtyDoors.CD : GetFloat("cd", 10);

    private float DoorHitSize => (draughtyDoors?.Size ?? 0) + (mindYourFingers?.Size ?? 0);

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public void OnLearnSkill4(SkillAlone1021045 draughtyDoors)
    {
        this.draughtyDoors = draughtyDoors;
        PublishCooldown();
    }

    public void OnRemoveSkill4()
    {
        draughtyDoors = null;
        PublishCooldown();
    }

    public void OnLearnSkill6(SkillAlone1021046 mindYourFingers) => this.mindYourFingers = mindYourFingers;

    public void OnRemoveSkill6() => mindYourFingers = null;

    protected override void OnInstall()
    {
        InitSkillData();
        // In the middle of the room, not at the hero: he may still be far away, and things are drawn only near the screen.
        m_Entity.PlayEffect(DoorsEffect, Vector3.Zero, Quaternion.Identity, useMap: false, onLoaded: doors =>
        {
            effect = doors;
            teleportingDoorCtrl = doors?.GetComponentInChildren<TeleportingDoorCtrl>(alsoInactive: true);
            doors?.SetActive(false);
        });
        AtEnd(() => SetEntityDataArgs("CD", 0f, replace: true));
        PublishCooldown();
        AtEnd(() =>
        {
            RemoveVortices();
            TakeBackAttributes();
        });
        OnNextRoom(OnGotoNextRoom);
        On(fighter => ref fighter.OnEntityWillDead, _ =>
        {
            if (!Map.AreSkillsSafe && m_Entity.IsLastMonster())
                After(HideDelaySeconds, () =>
                {
                    if (m_Entity.IsLastMonster())
                        Hide();
                });
        });
    }

    private void InitSkillData()
    {
        draughtyDoors = Learned.Find<SkillAlone1021045>();
        mindYourFingers = Learned.Find<SkillAlone1021046>();
    }

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        Hide();
        if (Map.IsWizardRoom() || Map.IsSpecialRoom() || Map.WasWon || teleportingDoorCtrl is not { } doors)
            return;
        TakeBackAttributes();
        reopeningTimer?.Kill();
        doors.Init(mindYourFingers?.Count ?? 0, GoToDoor);
        effect?.SetActive(true);
        var (first, second) = GetDoorWorldPosition();
        doors.SetDoorPos(first, second);
        if (draughtyDoors is null)
            return;
        vortices[0] = CreateVortex(first, draughtyDoors);
        vortices[1] = CreateVortex(second, draughtyDoors);
    }

    private void GoToDoor()
    {
        GameLogic.SendBuff(m_Entity, PassBuff);
        var attribute = mindYourFingers?.AddAttackAtt ?? GetStr("att", "Attack% + ");
        var amount = GetInt("attack", 10) + (mindYourFingers?.AddAttack ?? 0);
        var attributeText = $"{attribute}{amount}";
        givenAttributes.Add(attributeText);
        GameLogic.ModifyAttributes(m_Entity, attributeText, undo: false, force: false);
        m_Entity.ShowSkillCount(MindYourFingersSkill, givenAttributes.Count);
        if (givenAttributes.Count >= GetCount(3))
            teleportingDoorCtrl?.LockDoors();
        else
            reopeningTimer = After(CooldownSeconds, () => teleportingDoorCtrl?.OpendDoors());
    }

    /// <summary>Takes back the attributes that the doors have given in this room.</summary>
    private void TakeBackAttributes()
    {
        foreach (var attribute in givenAttributes)
            GameLogic.ModifyAttributes(m_Entity, attribute, undo: true, force: true);
        givenAttributes.Clear();
        m_Entity.ShowSkillCount(MindYourFingersSkill, 0);
    }

    private void Hide()
    {
        effect?.SetActive(false);
        RemoveVortices();
    }

    private SceneObject? CreateVortex(Vector3 position, SkillAlone1021045 upgrade)
    {
        SceneObject? vortex = null;
        m_Entity.PlayEffect(VortexEffect, position, Quaternion.Identity, useMap: false, onLoaded: loaded => vortex = loaded);
        if (vortex?.GetComponent<TeleportingDoorHit>() is { } area)
        {
            area.Init(m_Entity, mSkillLevel, mSkillType);
            area.SetArgs(DoorHitSize, upgrade.Hitratio, upgrade.Delta, upgrade.Vortex);
        }

        return vortex;
    }

    private void RemoveVortices()
    {
        foreach (ref var vortex in vortices.AsSpan())
        {
            GameLogic.EffectCache(vortex);
            vortex = null;
        }
    }

    /// <summary>A free place in one half of the room, and one in the other half that is far away from it.</summary>
    private static (Vector3 First, Vector3 Second) GetDoorWorldPosition()
    {
        var centerX = Map.width / 2;
        var centerZ = Map.height / 2;
        var x = centerX + GetRatioInt(CellsFromMiddle, Math.Max(CellsFromMiddle + 1, centerX - 1));
        var offsetZ = GetRatioInt(CellsFromMiddle, Math.Max(CellsFromMiddle + 1, centerZ - 1));
        var z = centerZ + offsetZ;
        // Odd numbers go to the other side.
        if (x % 2 != 0)
            x = -x;
        else if (offsetZ % 2 != 0)
            z = -z;
        var first = ChooseFreePosition(Map.GetWorldPosition(x, z));
        var opposite = MathF.Abs(first.X) > MathF.Abs(first.Z) ? first with { X = -first.X } : first with { Z = -first.Z };
        return (first, ChooseDistantPosition(first, opposite));
    }

    private static Vector3 ChooseFreePosition(Vector3 center)
    {
        var cells = FreeCells(center, radius: 2);
        return cells.Count == 0 ? center : Map.GetWorldPosition(cells[GetRatioInt(0, cells.Count)]);
    }

    /// <summary>Draws free cells until one is far enough from the first door; else the farthest that was drawn.</summary>
    private static Vector3 ChooseDistantPosition(Vector3 first, Vector3 center)
    {
        var cells = FreeCells(center, radius: 6);
        var best = center;
        var bestDistance = -1f;
        for (var i = 0; i < cells.Count && bestDistance <= MinDistance; i++)
        {
            var position = Map.GetWorldPosition(cells[GetRatioInt(0, cells.Count)]);
            var distance = Vector3.Distance(position, first);
            if (distance <= bestDistance)
                continue;
            best = position;
            bestDistance = distance;
        }

        return best;
    }

    /// <summary>The free cells around a position, but not those along the side walls: a door is too wide for them.</summary>
    private static List<RoomCell> FreeCells(Vector3 center, int radius) =>
        Map.GetNearEmptyList(center, out _, radius, spaceRadius: 1).FindAll(static cell => cell.x > 0 && cell.x < Map.width - 1);

    /// <summary>Tells the doors how many seconds they stay shut, since they show a countdown.</summary>
    private void PublishCooldown() => SetEntityDataArgs("CD", CooldownSeconds, replace: true);
}

/// <summary>A vortex at each door draws monsters in and hurts them, and the doors open sooner.</summary>
public sealed class SkillAlone1021045 : Upgrade<SkillAlone1021044>
{
    public float Hitratio => GetHiratio(0.1f);

    public float Delta => GetFloat("delta", 0.5f);

    public float Vortex => GetFloat("vortex", 2);

    public float Size => GetFloat("size", 3);

    public int CD => GetInt("cd", 5);

    protected override void OnLearn(SkillAlone1021044 main) => main.OnLearnSkill4(this);

    protected override void OnForget(SkillAlone1021044 main) => main.OnRemoveSkill4();
}

/// <summary>The doors kill monsters, their vortices are larger, and they make the hero stronger than before.</summary>
public sealed class SkillAlone1021046 : Upgrade<SkillAlone1021044>
{
    public int AddAttack => GetInt("attack", 10);

    public string AddAttackAtt => GetStr("att", "Attack% + ");

    public float Size => GetFloat("size", 2);

    public int Count => GetCount(3);

    protected override void OnLearn(SkillAlone1021044 main) => main.OnLearnSkill6(this);

    protected override void OnForget(SkillAlone1021044 main) => main.OnRemoveSkill6();
}
