using Engine.Models;
using Game.Save;

namespace Game.Battle;

/// <summary>A fighter's body, which is loaded by the name of its model. The health bar and the wings come after it.</summary>
public abstract partial class EntityBase
{
    /// <summary>Stands in for a model that is missing.</summary>
    private const string FallbackModel = "3001_01";

    private readonly PendingLoad modelLoad = new();
    private int shownCount = 1;

    /// <summary>The "info" entries in the recipe of the fighter's body.</summary>
    private IReadOnlyDictionary<string, string>? bodyInfo;

    /// <summary>The loaded model.</summary>
    public SceneObject? child { get; set; }

    public SceneObject? Child => child;

    public BodyMask? m_Body { get; set; }

    public AvatarShadow? Shadow { get; private set; }

    /// <summary>The name of the model that was asked for.</summary>
    public string CurModelID { get; private set; } = "";

    public HpSlider? m_HPSlider { get; set; }

    /// <summary>The name of the health bar's template in Game/UI.</summary>
    public string HPSliderName { get; set; } = "HPSlider";

    /// <summary>Whether the health bar is removed when the fighter is gone. The bars of the player's fighters never are.</summary>
    public bool AutoRecyleHpSlider { get; set; } = true;

    /// <summary>An arrow that marks the fighter and is removed with it.</summary>
    public SceneObject? arrow { get; set; }

    private bool HasBossBar
    {
        get
        {
            var isWhole = m_Data?.Divide == 0 && DivideID == "" && !bDivide;
            return IsBoos && isWhole && GameLogic.Release.MapCreatorCtrl?.IsTargetRoom() != true;
        }
    }

    public string GetBodyString(string modelID) => "Game/Models/" + modelID;

    /// <summary>Loads the fighter's body. The hero shows its clothes, if they have a model.</summary>
    public void CreateModel()
    {
        StopLoadModel();
        var model = m_Data?.ModelID ?? "";
        if (this != GameLogic.Self)
        {
            LoadBody(model, body => OnResLoaded(body, model));
            return;
        }

        NowWingID = -1;
        LoadClothes(model, OnResLoaded);
    }

    public void StopLoadModel() => modelLoad.Stop(GameLogic.EntityStopGet);

    public void OnResLoaded(SceneObject? model, string modelID)
    {
        if (model is null)
        {
            Debug.LogWarningFormat("CreateModel Error ClassID:{0},modelID:{1}", ClassID, modelID);
            // When the fallback is missing too, the fighter fights on as an empty node.
            LoadBody(FallbackModel, body => OnResLoaded(body ?? new SceneObject(FallbackModel), modelID));
            return;
        }

        Wear(model);
        ShowWaitingEffects();
        CurModelID = modelID;
        CreateHP(OnHPCreate);
        OnModeLoaded?.Invoke(model);
        if (this == GameLogic.Self)
            DressHero(modelID);
    }

    /// <summary>Gets the health bar, which completes the fighter.</summary>
    public void CreateHP(Action? onLoaded)
    {
        if (IsOnLineEntityGoods)
            return;
        GameLogic.EffectGet("Game/UI/" + HPSliderName, bar =>
        {
            if (!this.IsAlive() || !IsInit)
            {
                bar?.Destroy();
                return;
            }

            if (bar is not null)
                AttachHealthBar(bar);
            onLoaded?.Invoke();
        });
    }

    /// <summary>
    /// Shows or hides the small health bar. While something keeps it secret, the player sees a sign for that in its place.
    /// </summary>
    public void ShowHP(bool show)
    {
        var hasPlace = show && isInSight && GetMeshShow() && !HasBossBar;
        var isSecret = m_EntityData.MissHP_Count > 0;
        m_HPSlider?.ShowHP(hasPlace && !isSecret);
        m_HPSlider?.ShowSecret(hasPlace && isSecret);
    }

    /// <summary>Shows the line that a skill has drawn into the health bars of the player's fighters.</summary>
    public void ShowHPLine()
    {
        if (!IsSelf)
            return;
        var percent = m_EntityData.GetArgs<float>("m_HPSlider", "hppercent");
        if (percent > 0)
            m_HPSlider?.ShowHPLine(show: true, percent);
    }

    /// <summary>Hides the small health bar of a boss, which has the big one.</summary>
    public void MissBossHP()
    {
        if (HasBossBar)
            ShowHP(false);
    }

    /// <summary>Shows or hides the body. Calls are counted: a body that was hidden twice has to be shown twice.</summary>
    public void ShowMesh(bool show)
    {
        if (m_Body is null)
            return;
        shownCount += show ? 1 : -1;
        m_Body.SceneObject.Hidden = shownCount <= 0;
    }

    public bool GetMeshShow() => shownCount > 0;

    public void ShowEntity(bool show)
    {
        ShowMesh(show);
        ShowHP(show);
        SetCollider(show);
    }

    /// <summary>Whether the fighter is in the air: over an obstacle, or on wings, as "info flies" in the recipe of its body says.</summary>
    public bool IsInAir => GetFlying() || bodyInfo?.ContainsKey("flies") == true;

    public bool GetIsInCamera() => m_Body?.GetIsInCamera() == true;

    /// <summary>The model of this fighter's shots, if the recipe of its body names one, as "info bullet=letter" does.</summary>
    /// <param name="kind">bullet, drop, beam or blade.</param>
    public string? GetShotModel(string kind) => bodyInfo?.GetValueOrDefault(kind);

    /// <summary>Loads a body and hands it over, unless the fighter is gone by then. A missing model is handed over as null.</summary>
    private void LoadBody(string model, Action<SceneObject?> onLoaded)
    {
        var cap = IsSelf ? LocalSave.Instance.Wardrobe.CapOn(model, isOther: false) : "";
        var path = GetBodyString(model) + cap;
        if (Singletons.Get<ModelLibrary>().Find(path) is null)
        {
            Debug.LogErrorOnce($"There is no model '{path}'.");
            onLoaded(null);
            return;
        }

        modelLoad.Begin(path, GameLogic.EntityGet(path, body =>
        {
            modelLoad.End();
            if (this.Exists() && IsInit)
                onLoaded(body);
            else if (body is not null)
                GameLogic.EntityCache(body, maxCount: 0);
        }));
    }

    /// <summary>The body that shows the hero's clothes; without one, that of its character.</summary>
    private void LoadClothes(string model, Action<SceneObject?, string> onLoaded)
    {
        var clothesModel = LocalSave.Instance.Wardrobe.ModelOf(isOther: false);
        if (clothesModel == "")
        {
            LoadBody(model, body => onLoaded(body, model));
            return;
        }

        LoadBody(clothesModel, body =>
        {
            if (body is not null)
                onLoaded(body, clothesModel);
            else
                LoadBody(model, ownBody => onLoaded(ownBody, model));
        });
    }

    private void Wear(SceneObject model)
    {
        // First of all: a fighter from the pool is still switched off, and below it a new body would not find its parts and clips.
        m_Body = model.GetOrAddComponent<BodyMask>();
        GameTools.SetParentNormal(model, SceneObject);
        model.Hidden = shownCount <= 0;
        model.SetActive(true);
        child = model;
        // A body from the pool may still lie there as it died.
        m_Body.ani?.Stop(rewind: true);
        var figure = model.GetComponent<Figure>();
        bodyInfo = figure?.Model.Recipe.Info;
        mHitCtrl?.SetShotMargin(figure?.Model.Number("wide", fallback: 0) ?? 0);
    }

    private void AttachHealthBar(SceneObject bar)
    {
        m_HPSlider = bar.GetComponent<HpSlider>();
        if (m_HPSlider is null)
        {
            // The template has no health bar: the fight goes on without one.
            bar.Destroy();
            return;
        }

        GameTools.SetParentNormal(bar.Transform, IsOnLineEntity ? GameNode.m_3DRoot : GameNode.m_HP);
        if (IsOnLineEntity)
            bar.Transform.LocalScale = GameLogic.WorldScale;
        if (this != GameLogic.Self)
            bar.Transform.SetAsFirstSibling(); // the hero's own covers all others
        GameLogic.OnFontChange(bar);
        m_HPSlider.SetAutoRecyle(AutoRecyleHpSlider && !IsSelf);
    }
}
