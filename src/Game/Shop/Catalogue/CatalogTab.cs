/*
 * Names the catalogue's tabs, into which CatalogTabs groups the avatar categories.
 */
namespace Shogi.Game.Shop;

public enum CatalogTab { Hair, Face, Head, Body, Accessory, Decoration, WholeBody, Effect }
