using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>
/// Base class for signing in with an outside account. This also signs the player in to the game services, and saves are linked to his id there. The callback
/// gets whether it has succeeded; it is never called if the provider does not answer.
/// </summary>
public abstract partial class LoginManager : ExtendedBehaviour<SceneBaseManager>
{
    protected Action<bool>? _LoginCallback { get; set; }

    /// <summary>Signs in to the game services with the provider's token, and then loads the player's entries.</summary>
    protected IEnumerator SignInAsync(string provider, string token)
    {
        ServiceError? error = null;
        yield return GameServices.Current.SignIn(provider, token, result => error = result);
        if (error is not null)
        {
            Answer(error);
            yield break;
        }
        CloudSaveManager.IdentityToken = token;
        CloudSaveManager._IsLoggedIn = true;
        Answer(null);
        yield return LoadAllCloudData();
    }

    protected static IEnumerator LoadAllCloudData()
    {
        Task<Dictionary<string, string>?> reading = CloudSaveManager.ReadAllData();
        yield return reading;
        CloudSaveManager._AllCloudData = reading.Result ?? [];
    }

    /// <summary>Unlinks the account from its save on the back end.</summary>
    protected static void UnlinkSave(Action<bool>? result)
    {
        CloudSaveManager.SignOut();
        Background.Run(AWS_APIManager.AWS_APIManagerInstance!.IEnumerator_DeleteUserKeyValueDataByUserID(CloudSaveManager._SyncUserID ?? "",
            PPKey.string_CloudSaveId, result));
    }

    private void Answer(ServiceError? error)
    {
        if (error is not null)
            Log.Note($"Signing in: {error.Code} {error.Reason}");
        _LoginCallback?.Invoke(error is null);
    }
}
