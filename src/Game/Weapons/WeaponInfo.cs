using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>Shows a weapon on a screen: its picture on a ground that marks its level, and its name.</summary>
public sealed class WeaponInfo : Component
{
    private const string LocaleIdLvl = "TEXT_LVL";

    public Shape BackgroundPicture = null!;

    /// <summary>The ground for each level, beginning with level 1.</summary>
    public ShapeStyle[] BackgroundsForLevels = [];

    /// <summary>The picture and its shadow.</summary>
    public Image[] WeaponPicture = [];
    public Label? WeaponNameText;
    public Label? WeaponLevelText;
    public SceneObject? WeaponLevelTag;

    [Designer]
    private Action<WeaponInfo, PointerEvent>? _pressed;

    [Designer]
    private Action<WeaponInfo, PointerEvent>? _tapped;

    [field: Designer]
    public event Action<WeaponInfo>? WeaponChanged;

    [field: Designer]
    public event Action<WeaponInfo>? LevelChanged;

    /// <summary>Raised when the player presses on the weapon. Only with a listener does it keep the press from what lies behind.</summary>
    public event Action<WeaponInfo, PointerEvent> Pressed
    {
        add
        {
            if (_pressed is null)
                Object.Add<PointerHandlers>().Down = pointer => _pressed.Raise(this, pointer);
            _pressed += value;
        }
        remove => _pressed -= value;
    }

    /// <summary>Raised when the player taps the weapon or chooses it by keys.</summary>
    public event Action<WeaponInfo, PointerEvent> Tapped
    {
        add
        {
            if (_tapped is null)
            {
                Object.Add<Button>();
                Object.Add<PointerHandlers>().Click = OnClick;
            }
            _tapped += value;
        }
        remove => _tapped -= value;
    }

    /// <summary>The weapon to show. Null leaves only the ground.</summary>
    public WeaponType? Weapon
    {
        get;
        set
        {
            field = value;
            foreach (var image in WeaponPicture)
            {
                image.Sprite = IsWeaponValid ? WeaponBase.GetPicture(value!.Value) : null;
                image.Object.SetActiveIfChanged(IsWeaponValid);
            }
            WeaponNameText.OrNone()?.Object.SetActiveIfChanged(IsWeaponValid);
            WeaponLevelText.OrNone()?.Object.SetActiveIfChanged(IsWeaponValid);
            WeaponLevelTag.OrNone()?.SetActiveIfChanged(IsWeaponValid);
            UpdateNameText();
            WeaponChanged.Raise(this);
        }
    }

    public int Level
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (IsLevelValid && BackgroundsForLevels.Length > 0)
                BackgroundPicture.Style = BackgroundsForLevels[Math.Min(value, BackgroundsForLevels.Length) - 1];
            UpdateNameText();
            if (IsLevelValid && WeaponLevelText)
                WeaponLevelText.Text = TextOf(value);
            LevelChanged.Raise(this);
        }
    }

    public Color WeaponNameColor
    {
        set
        {
            if (WeaponNameText)
                WeaponNameText.Color = value;
        }
    }

    public bool IsWeaponValid => Weapon?.IsValid() == true;

    public bool IsLevelValid => Level > 0;

    /// <summary>The level with the word for it.</summary>
    public static string TextOf(int level) => $"{LocalisedTexts.Instance.GetString(LocaleIdLvl)}{level}";

    private void OnClick(PointerEvent pointer)
    {
        if (Get<Button>() is { CanBeUsed: true })
            _tapped.Raise(this, pointer);
    }

    private void UpdateNameText()
    {
        if (WeaponNameText && IsWeaponValid && IsLevelValid)
            WeaponNameText.Text = WeaponBase.GetName(Weapon!.Value, Level);
    }
}
