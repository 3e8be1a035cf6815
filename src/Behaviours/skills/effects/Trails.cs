using System.Numerics;

namespace Game.Battle;

// Skills with which a walking fighter leaves fields behind. Their rows say which fields, how far apart, and with which buff.
public class SkillAlone1014 : TrailEffect;
public sealed class SkillAlone1013 : SkillAlone1014;
public sealed class SkillAlone1045 : SkillAlone1014;
public sealed class SkillAlone1047 : SkillAlone1014;
public sealed class SkillAlone1048 : SkillAlone1014;
public sealed class SkillAlone1055 : SkillAlone1014;
public sealed class SkillAlone1077 : SkillAlone1014;
public sealed class SkillAlone1080 : SkillAlone1014;

/// <summary>Leaves wet ground. Skills that let fire burn longer do not count for it.</summary>
public sealed class SkillAlone1056()
    : TrailEffect("Game/SkillPrefab/skillalone1056effect", "Game/SkillPrefab/SkillAlone1056", distance: 1, buff: 1047, seconds: 1.5f)
{
    protected override float ExtraSeconds => 0;
}

/// <summary>Leaves a comet's tail. Skills that let fire burn longer do not count for it.</summary>
public sealed class SkillAlone9003011 : TrailEffect
{
    protected override float ExtraSeconds => 0;
}

/// <summary>Leaves burning steps, and where the fighter dies a mark that grows and bursts.</summary>
public sealed class SkillAlone9001015()
    : TrailEffect("Effect/Monster/Eft_RongHuo_01", "Game/SkillPrefab/SkillAlone9001015", distance: 1, buff: 1070, seconds: 1)
{
    protected override bool isMoreTime => true;

    protected override float ExtraSeconds => 0;

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnWillDead, Burst);
    }

    /// <summary>
    /// Marks the place, and lets it burst later, even while the game is paused. It does so also when the fighter was the last of the room.
    /// </summary>
    private void Burst()
    {
        var position = m_Entity.position;
        var scale = GetFloat("scale", 3);
        var seconds = GetFloat("warntime", 3);
        var hitRatio = GetHiratio(1);
        var blastEffect = GetInt("exportid", 3500059);
        var damage = GameLogic.GetEntityBeforehit(m_Entity, hitRatio);
        var damageKind = GameLogic.GetWeaponDamageType(GameLogic.GetDefaultWeapon(m_Entity));
        var fighter = m_Entity;
        var warning = new OwnEffect();
        warning.ShowInRoom(PlayEffect(GetInt("warnid", 3500058), position));
        warning.Shown?.Transform.LocalScale = new(scale);
        var circle = new OwnEffect();
        circle.ShowInRoom(PlayEffect(GetInt("circleid", 3500051), position));
        Tweens.New().InRealTime().Change(seconds, progress => circle.Shown?.Transform.LocalScale = new(progress * scale), Ease.Linear).Call(() =>
        {
            if (warning.Shown is null)
                return; // The hero has left the room, and the mark is gone.
            warning.End();
            circle.End();
            if (GameLogic.PlaceArea(blastEffect, position, fighter.Exists() ? fighter : null, hitRatio, width: scale) is not { } area)
                return;
            area.SetHitType(damageKind);
            area.SetEntityBeforehit(-damage, force: false);
        });
    }
}

/// <summary>Leaves footprints that only glow.</summary>
public sealed class SkillAlone1075()
    : TrailEffect("Game/SkillPrefab/SkillAlone1075Effect", "Game/SkillPrefab/SkillAlone1075", distance: 0.8f, seconds: 1.6f)
{
    protected override float ExtraSeconds => 0;
}

/// <summary>The component in the template of each field.</summary>
public sealed class SkillAlone1014GoodCtrl : SkillAloneGoodCtrlBase;

/// <summary>
/// Leaves fields on the fighter's way, which give enemies a buff for some seconds. An effect may also go with the fighter while it
/// walks.
/// </summary>
/// <param name="companionTemplate">The template of the effect that goes with the fighter.</param>
/// <param name="fieldTemplate">The template of the fields.</param>
/// <param name="distance">How far the fighter walks from one field to the next.</param>
public abstract class TrailEffect(
    string companionTemplate = "Game/SkillPrefab/SkillAlone1014Effect",
    string fieldTemplate = "Game/SkillPrefab/SkillAlone1014", float distance = 0, int buff = 0, float seconds = 0)
    : SkillAloneBase, IFieldMaker
{
    /// <summary>Seconds until the effect that went with the fighter has faded.</summary>
    private const float FadeSeconds = 5;

    private readonly SkillAlone1014Ctrl fieldLayer = new();
    private string? fieldEffectPath;

    public int debuffs { get; private set; }

    public int SkillLevelBySkillID { get; private set; }

    public float time { get; private set; }

    int IFieldMaker.mSkillLevel => mSkillLevel;

    /// <summary>Fields that stay longer burn by themselves.</summary>
    string? IFieldMaker.SkillEffectPath => fieldEffectPath;

    /// <summary>Seconds that another skill has given to all fields of the hero; 0 for none.</summary>
    protected virtual float ExtraSeconds => GameLogic.Self?.m_EntityData.ExtraFireTime ?? 0;

    /// <summary>Whether only the ground burns, and nothing goes with the fighter.</summary>
    protected virtual bool isMoreTime => ExtraSeconds != 0 || GetInt("moretime") == 1;

    protected override void OnInitData()
    {
        debuffs = GetInt("debuff", buff);
        SkillLevelBySkillID = GetInt("skillid", -1);
        time = ExtraSeconds != 0 ? ExtraSeconds : GetFloat("time", seconds);
    }

    protected override void OnInstall()
    {
        fieldEffectPath = isMoreTime ? GetStr("respath", companionTemplate) : null;
        var companion = fieldEffectPath is null ? CreateCompanion(GetStr("respath", companionTemplate)) : null;
        fieldLayer.Init(m_Entity, this, GetStr("respathctrl", fieldTemplate), GetFloat("distance", distance));
        On(fighter => ref fighter.Event_PositionBy, step =>
        {
            if (companion is not null && !m_Entity.IsChargeBody())
            {
                companion.SetActive(true);
                companion.Transform.Position = m_Entity.position;
            }

            fieldLayer.OnPositionBy(step);
        });
        OnNextRoom(_ =>
        {
            companion?.SetActive(false);
            fieldLayer.RemoveGoods();
        });
        AtEnd(fieldLayer.RemoveGoods);
    }

    private SceneObject CreateCompanion(string path)
    {
        var companion = GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: false);
        AtEnd(() => GameLogic.EffectCache(companion, FadeSeconds));
        return companion;
    }
}

/// <summary>Drops the fields of one trail, and knows those that still lie there.</summary>
public sealed class SkillAlone1014Ctrl
{
    private readonly List<SkillAloneGoodCtrlBase> fields = [];
    private EntityBase entity = null!;
    private IFieldMaker maker = null!;
    private string template = "";
    private float distance, walkedDistance;

    /// <param name="fieldTemplate">Template of a field.</param>
    /// <param name="fieldDistance">How far its owner walks from one to the next.</param>
    public void Init(EntityBase entity, IFieldMaker fieldMaker, string fieldTemplate, float fieldDistance)
    {
        this.entity = entity;
        maker = fieldMaker;
        template = fieldTemplate;
        distance = fieldDistance;
    }

    /// <summary>Called when its owner has moved.</summary>
    public void OnPositionBy(Vector3 step)
    {
        walkedDistance += step.Length();
        if (walkedDistance < distance)
            return;
        walkedDistance -= distance;
        CreateField();
    }

    public void RemoveGoods()
    {
        for (var i = fields.Count - 1; i >= 0; i--)
        {
            var field = fields[i];
            OnGoodDeInit(field);
            field.DeInit();
        }
    }

    private void CreateField()
    {
        if (!entity.IsAlive())
            return;
        var ground = GameLogic.Release.Effect.Take(template, GameNode.m_PoolParent, active: true);
        ground.Transform.Position = entity.position;
        if (ground.GetComponent<SkillAloneGoodCtrlBase>() is not { } field)
        {
            Debug.LogErrorOnce($"{template} is no ground.");
            GameLogic.EffectCache(ground);
            return;
        }

        fields.Add(field);
        field.OnGoodDeInit += OnGoodDeInit;
        field.Init(entity, maker);
    }

    private void OnGoodDeInit(SkillAloneGoodCtrlBase field)
    {
        field.OnGoodDeInit -= OnGoodDeInit;
        fields.Remove(field);
    }
}
