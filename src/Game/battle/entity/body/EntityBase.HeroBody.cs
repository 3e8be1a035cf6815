using Game.Save;

namespace Game.Battle;

/// <summary>Changes the hero's clothes in the middle of a fight. Its effects and weapon go over to the new body.</summary>
public abstract partial class EntityBase
{
    /// <summary>Gives the hero its usual body back after a skill has changed it, unless it has put on other clothes meanwhile.</summary>
    public void RestoreUsualBody(string givenModel, string usualModel, Action<EntityBase>? changeComplete)
    {
        if (CurModelID == givenModel)
            ChangeMainPlayerBody(usualModel, changeComplete);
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
        UnInstallWeapon();
        var clip = m_AniCtrl?.GetCurStateName() ?? "";
        m_AniCtrl?.Init(this);
        m_EntityData.UpdateAttackAnimatorSpeed();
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
