using Game.Save;

namespace Game.Battle;

/// <summary>Changes the hero's clothes in the middle of a fight. Its effects and weapon go over to the new body.</summary>
public abstract partial class EntityBase
{
    /// <summary>The bodies that skills have given the hero, the newest last.</summary>
    private readonly List<string> skillBodies = [];

    /// <summary>The body that the hero had before the first of them.</summary>
    private string usualBody = "";

    /// <summary>Gives the hero the body of a skill, until <see cref="EndSkillBody"/>.</summary>
    public void WearSkillBody(string model, Action<EntityBase>? changeComplete)
    {
        if (!skillBodies.Contains(CurModelID))
        {
            // The hero has put on other clothes since an earlier skill.
            skillBodies.Clear();
            usualBody = CurModelID;
        }

        skillBodies.Add(model);
        ChangeMainPlayerBody(model, changeComplete);
    }

    /// <summary>
    /// Takes the body of a skill away. The hero gets that of another skill that still acts, or else its usual one. Other clothes that it
    /// has put on meanwhile stay on.
    /// </summary>
    public void EndSkillBody(string model, Action<EntityBase>? changeComplete)
    {
        skillBodies.Remove(model);
        if (CurModelID == model)
            ChangeMainPlayerBody(skillBodies.LastOrDefault(usualBody), changeComplete);
        else
            changeComplete?.Invoke(this);
    }

    public void ChangeMainPlayerBody(string modelID, Action<EntityBase>? changeComplete)
    {
        if (modelID == CurModelID)
        {
            changeComplete?.Invoke(this);
            return;
        }

        if (this != GameLogic.Self)
            return;
        var showsFashion = LocalSave.Instance.CustomData[PlayerSlot.ShownLook] == 0;
        if (showsFashion && modelID != "")
        {
            LoadBody(modelID, body => OnNewBodyLoaded(body, modelID, changeComplete));
            return;
        }

        // Any other look that the player has chosen stays on, whatever body was asked for.
        var chosenModel = LocalSave.Instance.Wardrobe.ModelOf(isOther: false);
        var model = chosenModel == "" ? m_Data?.ModelID ?? "" : chosenModel;
        if (model == CurModelID)
        {
            changeComplete?.Invoke(this);
            return;
        }

        LoadBody(model, body =>
        {
            if (body is not null)
                OnNewBodyLoaded(body, model, changeComplete);
        });
    }

    public void OnNewBodyLoaded(SceneObject? model, string modelID, Action<EntityBase>? changeComplete)
    {
        if (model is null)
        {
            Debug.LogWarningFormat("Change Body Error!! ClassID:{0},modelID:{1}", ClassID, modelID);
            return;
        }

        NowWingID = -1;
        if (modelID == CurModelID)
        {
            // Another call has put on the same body while this one was loading.
            model.Destroy();
            return;
        }

        PutOn(model, modelID);
        changeComplete?.Invoke(this);
    }

    private void PutOn(SceneObject model, string modelID)
    {
        // The old body goes back to its pool, and must not take the hero's wings along.
        RemoveWings();
        var oldModel = child;
        var oldBody = m_Body;
        CurModelID = modelID;
        Wear(model);
        m_Body!.SetEntity(this);
        if (m_AttackCtrl is not null)
            m_AttackCtrl.ReLoadBullet = false;
        var heldWeaponId = m_Weapon?.m_Data?.WeaponID;
        UnInstallWeapon();
        var clip = m_AniCtrl?.GetCurStateName() ?? "";
        m_AniCtrl?.Init(this);
        m_EntityData.UpdateAttackAnimatorSpeed();
        // It may be a bow that a god has given him on the way.
        if (heldWeaponId is { } weaponId)
            InitWeapon(weaponId);
        else
            InitWornWeapon();
        InitWingModel(WingsOf(modelID));
        if (oldModel is not null && oldBody is not null)
            ReturnOldBody(oldModel, oldBody, m_Data);
        // The new body goes on with the clip that the old one played.
        if (clip != "")
            m_AniCtrl?.SendEvent(clip, force: true, playSound: true);
        OnBodyChange();
    }
}
