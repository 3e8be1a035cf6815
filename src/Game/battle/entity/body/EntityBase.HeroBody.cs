using Game.Save;

namespace Game.Battle;

/// <summary>Other clothes for the hero in the middle of a fight: it stays who it is, with all that it has on it.</summary>
public abstract partial class EntityBase
{
    /// <summary>Goes back from a body that a skill has given to the usual one, unless the hero has put on other clothes meanwhile.</summary>
    public void TakeOffBody(string given, string usual, Action<EntityBase>? changeComplete)
    {
        if (CurModelID == given)
            ChangeMainPlayerBody(usual, changeComplete);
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
        if (LocalSave.Instance.CustomData[PlayerSlot.Look] == 0 && modelID != "")
        {
            LoadBody(modelID, body => OnNewBodyLoaded(body, modelID, changeComplete));
            return;
        }

        var cloth = LocalSave.Instance.Wardrobe.ModelOf(false);
        if (cloth != "" && cloth == CurModelID)
        {
            changeComplete?.Invoke(this);
            return;
        }

        var model = cloth == "" ? m_Data?.ModelID ?? "" : cloth;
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
            // Another change was faster.
            model.Destroy();
            return;
        }

        // The old body goes back to its pool, but not with the hero's wings.
        RemoveWings();
        var oldModel = child;
        var oldBody = m_Body;
        CurModelID = modelID;
        Wear(model);
        m_Body!.SetEntity(this);
        if (m_AttackCtrl is not null)
            m_AttackCtrl.ReLoadBullet = false;
        UnInstallWeapon();
        var state = m_AniCtrl?.GetCurStateName() ?? "";
        m_AniCtrl?.Init(this);
        m_EntityData.UpdateAttackAnimatorSpeed();
        InitWornWeapon();
        InitWingModel(WingsOf(modelID));
        if (oldModel is not null && oldBody is not null)
            Undress(oldModel, oldBody, m_Data);
        if (state != "")
            m_AniCtrl?.SendEvent(state, force: true, playSound: true);
        OnBodyChange();
        changeComplete?.Invoke(this);
    }
}
