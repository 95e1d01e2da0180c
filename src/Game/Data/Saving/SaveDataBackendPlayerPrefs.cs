using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Keeps save data in the preference store and records nothing about it.</summary>
public class SaveDataBackendPlayerPrefs : IStoredValues
{
    public bool HasKey(string key) => Preferences.Has(key);

    public bool GetBool(string key, bool defaultValue) => PlayerPrefsUtils.GetBool(key, defaultValue);

    public int GetInt(string key, int defaultValue) => Preferences.GetInt(key, defaultValue);

    public long GetLong(string key, long defaultValue) => PlayerPrefsUtils.GetLong(key, defaultValue);

    public ulong GetULong(string key, ulong defaultValue) => PlayerPrefsUtils.GetULong(key, defaultValue);

    public float GetFloat(string key, float defaultValue) => Preferences.GetFloat(key, defaultValue);

    public double GetDouble(string key, double defaultValue) => PlayerPrefsUtils.GetDouble(key, defaultValue);

    public string GetString(string key, string defaultValue) => Preferences.GetString(key, defaultValue);

    public virtual void SetBool(string key, bool value) => PlayerPrefsUtils.SetBool(key, value);

    public virtual void SetInt(string key, int value) => Preferences.SetInt(key, value);

    public virtual void SetLong(string key, long value) => PlayerPrefsUtils.SetLong(key, value);

    public virtual void SetULong(string key, ulong value) => PlayerPrefsUtils.SetULong(key, value);

    public virtual void SetFloat(string key, float value) => Preferences.SetFloat(key, value);

    public virtual void SetDouble(string key, double value) => PlayerPrefsUtils.SetDouble(key, value);

    public virtual void SetString(string key, string value) => Preferences.SetString(key, value);

    public virtual void DeleteKey(string key) => Preferences.Delete(key);

    public void Save() => Preferences.Save();
}
